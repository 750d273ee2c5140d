/*
 * Pins the backup format to the byte, with containers built here from names and hex instead of by
 * the packer under test. Container and Entry write counts, lengths and contents, and Seal fills in
 * the checksum. Pack must produce the sealed container exactly, while Unpack must also read older
 * ones without a checksum and refuse damaged ones. Two tests go on to the player, who restores a
 * backup or sums up his game.
 */
using System.Security.Cryptography;
using System.Text;
using Qel.Data;
using Qel.Online;
using Tests.Data;

namespace Tests.Online;

public sealed class ContainerTests
{
    /// <summary>
    /// The numbers are little-endian and stand for new(2, 3, 4, 1, 2, 3). The second takes eight
    /// bytes, and the last three are floats: 0000803F is 1, 00000040 is 2 and 00004040 is 3.
    /// </summary>
    const string Summary = "02000000" + "0300000000000000" + "04000000" + "0000803F" + "00000040" + "00004040";
    /// <summary>GEM is the int 7, GOLD the float 1, USERNAME the text "é".</summary>
    const string Values = "0347454D" + "01000000" + "07000000" + "04474F4C44" + "02000000" + "0000803F" + "08555345524E414D45" + "03000000" + "02C3A9";
    /// <summary>A text named sha256, with room for 64 letters.</summary>
    const string Checksum = "06736861323536" + "03000000" + "40";

    static readonly byte[] older = Container(("Map_World_01.bin", "AB"), ("cloudinfo.bin", Summary), ("preferences.bin", "03000000" + Values));
    /// <summary>
    /// The 128 zeros are 64 bytes of room that Seal overwrites. It writes to the very end, so the
    /// preferences must be the last file and the checksum their last value.
    /// </summary>
    static readonly byte[] sound = Seal(
        Container(("Map_World_01.bin", "AB"), ("cloudinfo.bin", Summary), ("preferences.bin", "04000000" + Values + Checksum + new string('0', 128))));

    [Fact]
    public void ItsBytesAreAsOtherVersionsExpectThem()
    {
        // The names are given in the reverse order of the expected bytes, so Pack has to sort
        // them.
        var backup = new Backup(new() { ["USERNAME"] = "é", ["GOLD"] = 1f, ["GEM"] = 7 }, new() { ["Map_World_01.bin"] = [0xAB] });
        Assert.Equal(sound, BackupContainer.Pack(backup, new(2, 3, 4, 1, 2, 3)));
        foreach (byte[] bytes in (byte[][])[sound, older])
        {
            var (unpacked, summary) = BackupContainer.Unpack(bytes);
            Assert.Equal(backup.Values, unpacked.Values);
            Assert.Equal(backup.Worlds, unpacked.Worlds);
            Assert.Equal(new(2, 3, 4, 1, 2, 3), summary);
        }
        // Here GOLD is an eight-byte double. It must come back as a float, and the order of the
        // files must not matter.
        var oldest = Container(("preferences.bin", "01000000" + "04474F4C44" + "04000000" + "000000000000F83F"), ("cloudinfo.bin", Summary));
        Assert.Equal(1.5f, BackupContainer.Unpack(oldest).Backup.Values["GOLD"]);
    }

    [Fact]
    public void ABackupOfAnEarlierVersionComesBackWhole()
    {
        byte[] kept = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "Online", "KeptBackup.bin"));
        using var game = new PlayerGame();
        var player = game.Player;
        player.Restore(BackupContainer.Unpack(kept).Backup);
        game.Enter("Map_World_01");
        Assert.Equal((3, 14, 3, 77, "Mudfoot"), (player.ElderData.Count, player.OrcCount, player.Level, player.Gem, player.Username));

        kept[kept.AsSpan().IndexOf("[{\"id\""u8)] = (byte)'x'; // the list of elders
        Assert.Throws<InvalidDataException>(() => player.Restore(BackupContainer.Unpack(kept).Backup));
        // The failed restore must leave the player as he was, with his three elders.
        Assert.Equal(3, player.ElderData.Count);
    }

    /// <summary>
    /// The rows try, in turn, a path out of the folder, a foreign file, a file given twice, an
    /// unknown value name, an unknown type, an excessive name length, an excessive count of values
    /// and a byte left over.
    /// </summary>
    [Theory]
    [InlineData("../Map_World_01.bin", "03000000" + Values)]
    [InlineData("account.key", "03000000" + Values)]
    [InlineData("cloudinfo.bin", "03000000" + Values)]
    [InlineData("Map_World_01.bin", "01000000" + "0347454E" + "01000000" + "07000000")]
    [InlineData("Map_World_01.bin", "01000000" + "0347454D" + "05000000")]
    [InlineData("Map_World_01.bin", "01000000" + "FFFFFFFF07")]
    [InlineData("Map_World_01.bin", "FFFFFF7F")]
    [InlineData("Map_World_01.bin", "03000000" + Values + "00")]
    public void StrangeNamesTypesAndLengthsAreRefused(string third, string values) => Assert.Throws<InvalidDataException>(
        () => BackupContainer.Unpack(Container(("preferences.bin", values), ("cloudinfo.bin", Summary), (third, Summary))));

    [Fact]
    public void NoCutAndNoWrongByteIsTaken()
    {
        for (int place = 0; place < sound.Length; place++)
        {
            Assert.Throws<InvalidDataException>(() => BackupContainer.Unpack(sound[..place]));
            // The 32 turns a letter's case, so a checksum in capitals must be refused too.
            foreach (byte wrong in (byte[])[1, 32, 0xFF])
            {
                byte[] damaged = [.. sound];
                damaged[place] ^= wrong;
                Assert.Throws<InvalidDataException>(() => BackupContainer.Unpack(damaged));
            }
        }
    }

    [Fact]
    public void OnAnEventMapTheSummaryIsStillThatOfTheMainWorld()
    {
        using var game = new PlayerGame();
        var player = game.Player;
        player.Level = 4;
        // This is noted before the event map is entered, because gold and elixir set there must
        // not show in the summary.
        var atHome = new CloudSaveData(0, player.Xp, 4, (float)player.Gold, player.Gem, (float)player.Elixir);
        game.Enter("Map_World_Caravan_01");
        player.Gold = 5;
        player.Elixir = 6;
        Assert.Equal(atHome, player.Summarize(player.TakeBackup(), game.Game.Scope.Get<Tables>()));
    }

    /// <summary>
    /// The hash covers all but the last 64 bytes, which are replaced by its 64 lower-case hex
    /// digits.
    /// </summary>
    static byte[] Seal(byte[] bytes) => [.. bytes[..^64], .. Encoding.ASCII.GetBytes(Convert.ToHexStringLower(SHA256.HashData(bytes[..^64])))];

    static byte[] Container(params (string Name, string Hex)[] files) => [.. BitConverter.GetBytes(files.Length), .. files.SelectMany(Entry)];

    static byte[] Entry((string Name, string Hex) file) =>
    [
        .. BitConverter.GetBytes(file.Name.Length), .. Encoding.ASCII.GetBytes(file.Name),
        .. BitConverter.GetBytes(file.Hex.Length / 2), .. Convert.FromHexString(file.Hex),
    ];
}

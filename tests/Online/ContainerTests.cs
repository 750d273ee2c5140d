using System.Text;
using Qel.Data;
using Qel.Online;

namespace Tests;

public sealed class ContainerTests
{
    const string Summary = "02000000" + "0300000000000000" + "04000000" + "0000803F" + "00000040" + "00004040";
    /// <summary>A is the int 7, B the float 1, C the text "é".</summary>
    const string Values = "03000000" + "0141" + "01000000" + "07000000" + "0142" + "02000000" + "0000803F" + "0143" + "03000000" + "02C3A9";

    static readonly byte[] sound = Container(("Map_World_01.bin", "AB"), ("cloudinfo.bin", Summary), ("preferences.bin", Values));

    [Fact]
    public void ItsBytesAreAsOtherVersionsExpectThem()
    {
        var backup = new Backup(new() { ["C"] = "é", ["B"] = 1f, ["A"] = 7 }, new() { ["Map_World_01.bin"] = [0xAB] });
        Assert.Equal(sound, BackupContainer.Pack(backup, new(2, 3, 4, 1, 2, 3)));
        var (unpacked, summary) = BackupContainer.Unpack(sound);
        Assert.Equal(backup.Values, unpacked.Values);
        Assert.Equal(backup.Worlds, unpacked.Worlds);
        Assert.Equal(new(2, 3, 4, 1, 2, 3), summary);

        var older = Container(("preferences.bin", "01000000" + "0141" + "04000000" + "000000000000F83F"), ("cloudinfo.bin", Summary));
        Assert.Equal(1.5f, BackupContainer.Unpack(older).Backup.Values["A"]);
    }

    [Theory]
    [InlineData("../Map_World_01.bin", Values)]
    [InlineData("account.key", Values)]
    [InlineData("cloudinfo.bin", Values)]
    [InlineData("Map_World_01.bin", "01000000" + "0141" + "05000000")]
    [InlineData("Map_World_01.bin", "01000000" + "FFFFFFFF07")]
    [InlineData("Map_World_01.bin", "FFFFFF7F")]
    [InlineData("Map_World_01.bin", Values + "00")]
    public void StrangeNamesTypesAndLengthsAreRefused(string third, string values) => Assert.Throws<InvalidDataException>(
        () => BackupContainer.Unpack(Container(("preferences.bin", values), ("cloudinfo.bin", Summary), (third, Summary))));

    [Fact]
    public void NoCutIsTakenAndNoDamageThrowsAnythingElse()
    {
        for (int place = 0; place < sound.Length; place++)
        {
            Assert.Throws<InvalidDataException>(() => BackupContainer.Unpack(sound[..place]));
            byte[] damaged = [.. sound];
            damaged[place] ^= 0xFF;
            Assert.True(Record.Exception(() => BackupContainer.Unpack(damaged)) is null or InvalidDataException);
        }
    }

    [Fact]
    public void OnAnEventMapTheSummaryIsStillThatOfTheMainWorld()
    {
        using var game = new PlayerGame();
        var player = game.Player;
        player.Level = 4;
        var atHome = new CloudSaveData(0, player.Xp, 4, player.Gold, player.Gem, player.Elixir);
        game.Enter("Map_World_Caravan_01");
        player.Gold = 5;
        player.Elixir = 6;
        Assert.Equal(atHome, player.Summarize(player.TakeBackup(), game.Game.Scope.Get<Tables>()));
    }

    static byte[] Container(params (string Name, string Hex)[] files) => [.. BitConverter.GetBytes(files.Length), .. files.SelectMany(Entry)];

    static byte[] Entry((string Name, string Hex) file) =>
    [
        .. BitConverter.GetBytes(file.Name.Length), .. Encoding.ASCII.GetBytes(file.Name),
        .. BitConverter.GetBytes(file.Hex.Length / 2), .. Convert.FromHexString(file.Hex),
    ];
}

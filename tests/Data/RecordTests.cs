using MemoryPack;
using Qel.Data;

namespace Tests;

/// <summary>Files of players hold these bytes. They may grow at the end of a record, and change nowhere else.</summary>
public sealed class RecordTests
{
    static string Bytes<T>(T record) => Convert.ToHexString(MemoryPackSerializer.Serialize(record));

    [Fact]
    public void ANewWorldHasItsKnownBytes() => Assert.Equal(
        "25" + "85000000" + "FFFFFFFFFFFFFFFF" + "FFFFFFFF" + Zeros(24) + "0000" + Zeros(8) // version, experience, level; six empty lists; the order well
        + "01000000" + "00000000" + "01000000" + "01000000" + Zeros(8) // orders
        + "06000000" + "00000000FF" + "01000000FF" + "02000000FF" + "03000000FF" + "04000000FF" + "05000000FF"
        + "01FFFFFFFF" + "FFFFFFFF" + "00000000" + "FFFFFFFF" + "FFFFFFFF" + Zeros(8) + Zeros(4) + Zeros(8) + "000080BF" + "00"
        + "0D" + Zeros(44) + "FF" + "00" + "07" + Zeros(16) + Zeros(4), Bytes(new MapData()));

    static string Zeros(int count) => new('0', count * 2);
}

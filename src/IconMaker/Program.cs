using Art.Pictures;
using Desktop.Drawing;
using SkiaSharp;

// Draws the icon of the Windows program: a list of sizes, then the game's face in each of them.
const int HeadLength = 6, EntryLength = 16;
int[] sizes = [16, 24, 32, 48, 64, 256];
byte[][] prints = [.. sizes.Select(size => Print.Of(Icons.OfGame, size).Encode(SKEncodedImageFormat.Png, quality: 100).ToArray())];
using var icon = new BinaryWriter(File.Create(args[0]));
icon.Write([0, 0, 1, 0, (byte)sizes.Length, 0]);
int place = HeadLength + EntryLength * sizes.Length;
foreach (var (size, print) in sizes.Zip(prints))
{
    icon.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // 256 is written as 0
    icon.Write(print.Length);
    icon.Write(place);
    place += print.Length;
}
foreach (byte[] print in prints) icon.Write(print);

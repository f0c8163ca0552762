/*
 * Draws the app's sprite at several sizes and packs the PNGs into one .ico and one .icns file,
 * replacing those already in the folder. Windows writes a table of entries followed by the
 * pictures, while Mac nests blocks, each with its type and length in front. The folder must exist,
 * as Write doesn't create it.
 */
using System.Buffers.Binary;
using System.Text;
using SkiaSharp;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Art;

namespace Tarvo.Shot;

/// <summary>The game's icon as the files that Windows and macOS show for a program: a few sizes in one file, each as a PNG.</summary>
static class IconFiles
{
    /// <summary>By the names that macOS has for them.</summary>
    static readonly (string Type, int Size)[] macSizes = [("ic11", 32), ("ic12", 64), ("ic07", 128), ("ic08", 256)];
    /// <summary>
    /// At most 256, because an entry has one byte for a size.
    /// </summary>
    static readonly int[] windowsSizes = [16, 20, 24, 32, 48, 64, 256];

    public static void Write(string folder)
    {
        File.WriteAllBytes(Path.Combine(folder, "Tarvo.ico"), Windows());
        File.WriteAllBytes(Path.Combine(folder, "Tarvo.icns"), Mac());
    }

    static byte[] Windows()
    {
        // In bytes: three short numbers make the head; eight single bytes and two ints make an
        // entry.
        const int headSize = 6, entrySize = 16;
        var pictures = windowsSizes.Select(Draw).ToArray();
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        foreach (var number in new[] { 0, 1, pictures.Length }) writer.Write((short)number);
        // Where the first picture starts, behind the head and all entries: with seven sizes, 6 +
        // 16 * 7 = 118. Each entry then moves it on by the length of its picture.
        var place = headSize + entrySize * pictures.Length;
        foreach (var (size, picture) in windowsSizes.Zip(pictures))
        {
            writer.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]); // 0 stands for 256; one plane of 32 bits
            writer.Write(picture.Length);
            writer.Write(place);
            place += picture.Length;
        }
        // In the order of the entries, or their offsets would point at the wrong pictures.
        foreach (var picture in pictures) writer.Write(picture);
        return file.ToArray();
    }

    static byte[] Mac() => Block("icns", [.. macSizes.SelectMany(it => Block(it.Type, Draw(it.Size)))]);

    static byte[] Block(string type, byte[] content)
    {
        var size = new byte[4];
        // The length includes the type and itself: content of 100 bytes gives 108. It is
        // big-endian, unlike the numbers in the .ico.
        BinaryPrimitives.WriteInt32BigEndian(size, type.Length + size.Length + content.Length);
        return [.. Encoding.ASCII.GetBytes(type), .. size, .. content];
    }

    static byte[] Draw(int size)
    {
        using var surface = new Surface(size, size);
        surface.Begin().Sprite(AppIcon.Sprite, SKRect.Create(size, size));
        return surface.ToPng();
    }
}

using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;

namespace Engine;

static class PngFile
{
    public static byte[] Write(Bitmap picture)
    {
        const byte BitsOfEach = 8, ColourAndAlpha = 6;
        byte[] header = [0, 0, 0, 0, 0, 0, 0, 0, BitsOfEach, ColourAndAlpha, 0, 0, 0];
        BinaryPrimitives.WriteInt32BigEndian(header, picture.Width);
        BinaryPrimitives.WriteInt32BigEndian(header.AsSpan(4), picture.Height);

        using MemoryStream file = new();
        file.Write([0x89, .. "PNG\r\n\u001A\n"u8]);
        WritePart(file, "IHDR"u8, header);
        WritePart(file, "IDAT"u8, PackRows(picture));
        WritePart(file, "IEND"u8, []);
        return file.ToArray();
    }

    /// <summary>The highest row first, each without a filter: what children draw would only get larger and slower with one.</summary>
    static ReadOnlySpan<byte> PackRows(Bitmap picture)
    {
        using MemoryStream packed = new();
        using (ZLibStream rows = new(packed, CompressionLevel.Optimal, leaveOpen: true))
        {
            for (int y = picture.Height - 1; y >= 0; y--)
            {
                rows.WriteByte(0);
                rows.Write(MemoryMarshal.AsBytes(picture.Row(y)));
            }
        }

        return packed.ToArray();
    }

    /// <summary>Its length, its kind, what it holds, and a check of the last two.</summary>
    static void WritePart(MemoryStream file, ReadOnlySpan<byte> kind, ReadOnlySpan<byte> content)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, content.Length);
        file.Write(number);
        file.Write(kind);
        file.Write(content);
        BinaryPrimitives.WriteUInt32BigEndian(number, ~AddToCheck(AddToCheck(uint.MaxValue, kind), content));
        file.Write(number);
    }

    /// <summary>CRC-32, bit by bit.</summary>
    static uint AddToCheck(uint check, ReadOnlySpan<byte> bytes)
    {
        foreach (byte value in bytes)
        {
            check ^= value;
            for (int bit = 0; bit < 8; bit++) check = (check >> 1) ^ (0xEDB88320 & (0 - (check & 1)));
        }

        return check;
    }
}

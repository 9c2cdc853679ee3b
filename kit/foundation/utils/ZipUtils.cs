using System.IO.Compression;
using Quillotar.Logging;

namespace Quillotar.Utils;

/// <summary>Packs and unpacks folders. An entry that would leave the target folder ends the unpacking.</summary>
public static class ZipUtils
{
    /// <summary>Even an empty file takes room.</summary>
    const int SizeOnDisk = 4096;

    public static bool Zip(string folder, string zip_path, CompressionLevel level, bool include_base_folder)
    {
        try
        {
            ZipFile.CreateFromDirectory(folder, zip_path, level, include_base_folder);
            return true;
        }
        catch (Exception e)
        {
            VexaLogger.LogError("ZipUtils::Zip, Failed zipping folder with message: " + e.Message);
            return false;
        }
    }

    public static bool Extract(string archive_path, string folder)
    {
        try
        {
            ZipFile.ExtractToDirectory(archive_path, folder);
            return true;
        }
        catch (Exception e)
        {
            VexaLogger.LogError($"ZipUtils::Extract, Failed unzipping archive with message: {e.Message}, Stack: {e.StackTrace}");
            return false;
        }
    }

    /// <summary>Leaves the stream open.</summary>
    /// <param name="limit">How many bytes may come out of it.</param>
    public static bool Extract(Stream archive, string folder, long limit = long.MaxValue)
    {
        try
        {
            using ZipArchive zip = new(archive, ZipArchiveMode.Read, leaveOpen: true);

            // What an entry says of its length is also all that can be read from it, unless it is not packed at all.
            long sum = zip.Entries.Sum(static entry => Math.Max(entry.Length, entry.CompressedLength) + SizeOnDisk);
            if (sum > limit) throw new InvalidDataException("Too much is in it.");
            zip.ExtractToDirectory(folder);
            return true;
        }
        catch (Exception e)
        {
            VexaLogger.LogError("ZipUtils::Extract, Failed unzipping archive with message: " + e.Message);
            return false;
        }
    }
}

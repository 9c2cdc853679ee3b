using System.Buffers;
using System.IO.MemoryMappedFiles;

namespace Engine;

/// <summary>A file that can be used like memory, so that large pictures go to the graphics card without being copied first.</summary>
sealed unsafe class MappedFile : MemoryManager<byte>
{
    const int PageSize = 4096;

    readonly MemoryMappedFile file;
    readonly MemoryMappedViewAccessor view;
    readonly int length;

    MappedFile(string path)
    {
        length = (int)new FileInfo(path).Length;
        file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        view = file.CreateViewAccessor(0, length, MemoryMappedFileAccess.Read);
    }

    /// <summary>Reads the whole file. One that cannot be read is empty.</summary>
    public static ReadOnlyMemory<byte> Read(string path)
    {
        try
        {
            MappedFile mapped = new(path);

            // The system reads what is touched: now, and not while a frame waits.
            int sum = 0;
            for (int i = 0; i < mapped.length; i += PageSize) sum += mapped.GetSpan()[i];
            GC.KeepAlive(sum);
            return mapped.Memory;
        }
        catch (IOException fault)
        {
            Log.Exception(fault, path, "reading a picture");
            return default;
        }
    }

    public override Span<byte> GetSpan() => new((void*)view.SafeMemoryMappedViewHandle.DangerousGetHandle(), length);

    public override MemoryHandle Pin(int elementIndex = 0) =>
        new((byte*)view.SafeMemoryMappedViewHandle.DangerousGetHandle() + elementIndex, pinnable: this);

    public override void Unpin()
    {
    }

    protected override void Dispose(bool disposing)
    {
        view.Dispose();
        file.Dispose();
    }
}

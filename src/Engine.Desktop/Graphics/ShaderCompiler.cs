using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Where the processor draws, the driver makes shaders with a compiler of fifty megabytes, and all its code counts as our memory from then on.
/// </summary>
internal static unsafe partial class ShaderCompiler
{
    private const int NotNeeded = 4;
    private const int Loaded = 1;
    private const int CanRun = 1;
    private const int CanChange = 2;

    private static ReadOnlySpan<byte> Library => "/libLLVM"u8;

    /// <summary>
    /// No shader is made for now. The code stays in the system's cache, which lends its room to whoever needs it, and comes back
    /// from there by itself.
    /// </summary>
    public static void Rest()
    {
        if (OperatingSystem.IsLinux() && Environment.Is64BitProcess)
        {
            // No library can be closed before this returns.
            VisitLibraries(&LetGo, 0);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int LetGo(LibraryInfo* library, nint size, nint data)
    {
        if (MemoryMarshal.CreateReadOnlySpanFromNullTerminated(library->Name).IndexOf(Library) < 0)
        {
            return 0;
        }

        nint page = Environment.SystemPageSize;
        foreach (ref readonly Segment segment in new ReadOnlySpan<Segment>(library->Segments, library->SegmentCount))
        {
            if (segment.Kind == Loaded && (segment.Flags & (CanRun | CanChange)) == CanRun)
            {
                nint start = (library->Start + segment.Start + page - 1) / page * page;
                nint end = (library->Start + segment.Start + segment.Length) / page * page;
                Advise(start, end - start, NotNeeded);
            }
        }

        return 0;
    }

    [LibraryImport("libc", EntryPoint = "dl_iterate_phdr")]
    private static partial int VisitLibraries(delegate* unmanaged[Cdecl]<LibraryInfo*, nint, nint, int> visit, nint data);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nint length, int advice);

    /// <summary>As in link.h.</summary>
    private struct LibraryInfo
    {
        public nint Start;
        public byte* Name;
        public Segment* Segments;
        public ushort SegmentCount;
    }

    /// <summary>As in elf.h.</summary>
    private struct Segment
    {
        public int Kind;
        public int Flags;
        public nint Offset;
        public nint Start;
        public nint PhysicalStart;
        public nint LengthInFile;
        public nint Length;
        public nint Alignment;
    }
}

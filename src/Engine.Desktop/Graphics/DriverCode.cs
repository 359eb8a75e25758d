using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Engine.Desktop;

/// <summary>
/// Drivers bring a whole compiler for their shaders: 50 MB of code, all of it in memory from the first shader on, and of no use between two.
/// The system is told so. Whatever is called again comes back by itself.
/// </summary>
public static unsafe partial class DriverCode
{
    /// <summary>No other library is nearly as large, and what is always in use isn't worth the asking.</summary>
    private const ulong Large = 16 << 20;

    private const uint IsLoaded = 1;
    private const uint MayBeReadAndRun = 4 | 1;
    private const int NotNeeded = 4;

    public static void GiveBack()
    {
        if (OperatingSystem.IsLinux() && Environment.Is64BitProcess)
        {
            _ = ForEachLibrary(&GiveBack, 0);
        }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int GiveBack(Library* library, nuint size, nint data)
    {
        foreach (ref readonly Segment segment in new ReadOnlySpan<Segment>(library->Segments, library->SegmentCount))
        {
            if (segment.Type == IsLoaded && segment.Flags == MayBeReadAndRun && segment.Size >= Large)
            {
                // Only whole pages: their neighbours may hold what nobody could bring back.
                ulong page = (ulong)Environment.SystemPageSize;
                ulong start = (library->Address + segment.Address + page - 1) / page * page;
                ulong end = (library->Address + segment.Address + segment.Size) / page * page;
                _ = Advise((nint)start, (nuint)(end - start), NotNeeded);
            }
        }

        return 0;
    }

    /// <summary>No library comes or goes meanwhile.</summary>
    [LibraryImport("libc", EntryPoint = "dl_iterate_phdr")]
    private static partial int ForEachLibrary(delegate* unmanaged[Cdecl]<Library*, nuint, nint, int> tell, nint data);

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nuint length, int advice);

    /// <summary>The beginning of link.h's dl_phdr_info.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Library
    {
        public readonly ulong Address;
        public readonly byte* Name;
        public readonly Segment* Segments;
        public readonly ushort SegmentCount;
    }

    /// <summary>Elf64_Phdr of elf.h.</summary>
    [StructLayout(LayoutKind.Sequential)]
    private readonly struct Segment
    {
        public readonly uint Type;
        public readonly uint Flags;
        public readonly ulong Offset;
        public readonly ulong Address;
        public readonly ulong PhysicalAddress;
        public readonly ulong FileSize;
        public readonly ulong Size;
        public readonly ulong Alignment;
    }
}

using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>The elves' house. Window and elf of the same number belong together.</summary>
internal sealed class GingerHouse : Component
{
    public List<Window> windows = [];
    public List<SnapPeg> elfPegs = [];

    public IReadOnlyList<Window> Windows => windows;

    public IReadOnlyList<SnapPeg> ElfPegs => elfPegs;
}

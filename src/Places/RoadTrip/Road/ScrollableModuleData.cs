namespace Bravonauts.Places.RoadTrip;

/// <summary>One piece of road: its template, and how it joins the others.</summary>
public sealed class ScrollableModuleData : DataAsset
{
    public TemplateReference template = new();
    public float moduleWidth = 15;

    /// <summary>The share of the width that lies left of the module's own place.</summary>
    public float xPivotPercent = 0.5f;

    /// <summary>Where the heroes stop, from the module's own place.</summary>
    public float stopOffset;
    public List<Trait> traits = [];

    public TemplateReference Template => template;

    public float ModuleWidth => moduleWidth;

    public float XPivotPercent => xPivotPercent;

    public float StopOffset => stopOffset;

    public IEnumerable<ITrait> Traits => traits;
}

/// <summary>Pieces of road that follow one another, and the landscapes they belong to.</summary>
[Authored]
public sealed class ScrollableModuleDataGroup
{
    public List<ScrollableModuleData> scrollableModuleDatas = [];
    public List<Trait> traits = [];

    public IReadOnlyList<ScrollableModuleData> ScrollableModuleDatas => scrollableModuleDatas;

    public IReadOnlyList<Trait> Traits => traits;
}

using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Lays suds on cars and rubs their dirt off. It lives in a bucket.</summary>
internal sealed class Brush : ServiceTool
{
    public List<SudsySurface> sudsySurfaces = [];

    public void AddSudsySurface(SudsySurface surface) => sudsySurfaces.Add(surface);

    public void RemoveSudsySurface(SudsySurface surface) => sudsySurfaces.Remove(surface);

    protected override void Fetch() => CarServiceActivityController.Instance?.BrushTapped();
}

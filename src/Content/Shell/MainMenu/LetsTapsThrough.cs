using Bravonauts.TapToys;

namespace Bravonauts.Content.Shell;

/// <summary>For a part of a canvas that nobody sees and that can only be pulled: a tap pokes what is seen behind it.</summary>
public sealed class LetsTapsThrough : Component, IPointerClickHandler
{
    [Required] public Camera? eye;

    private readonly List<PointerHit> hits = [];

    public void OnPointerClick(PointerData data)
    {
        if (data.IsDragging)
        {
            return;
        }

        hits.Clear();
        SceneCaster.Of(eye!).Cast(data.Position, hits);
        if (hits.Count > 0)
        {
            hits[0].Object!.Poke(data, hits[0]);
        }
    }
}

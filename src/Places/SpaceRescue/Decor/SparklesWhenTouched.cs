namespace Bravonauts.Places.SpaceRescue;

/// <summary>The sky, which answers a finger even while nobody flies in it.</summary>
internal sealed class SparklesWhenTouched : Component, IPointerDownHandler
{
    public void OnPointerDown(PointerData data) => Voltan.Instance?.SkyTouched(data);
}

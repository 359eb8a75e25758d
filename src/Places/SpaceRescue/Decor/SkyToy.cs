namespace Bravonauts.Places.SpaceRescue;

/// <summary>Something in the sky that answers a finger. The finger leads the hero all the same.</summary>
internal abstract class SkyToy : Component, IPointerDownHandler, IPointerUpHandler
{
    public void OnPointerDown(PointerData data)
    {
        Play();
        Voltan.Instance?.SpacePointerDown(data);
    }

    public void OnPointerUp(PointerData data) => Voltan.Instance?.SpacePointerUp(data);

    protected abstract void Play();
}

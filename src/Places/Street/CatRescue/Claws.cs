namespace Bravonauts.Places.Street;

/// <summary>No finger can take the cat off its branch: it holds on.</summary>
internal sealed class Claws : Component, IBeginDragHandler
{
    public void OnBeginDrag(PointerData data) => Get<CatMoods>()!.HoldOn();
}

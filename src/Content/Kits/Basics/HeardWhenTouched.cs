namespace Bravonauts.Content.Kits;

/// <summary>For what answers in a way of its own that takes a moment, or only now and then: the touch itself is heard at once.</summary>
public sealed class HeardWhenTouched : Component, IPointerDownHandler
{
    public string soundGroup = "sfx_tap";

    public void OnPointerDown(PointerData data) => Transform.PlaySound(soundGroup);
}

using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Somebody who has no time to be carried about, but always for a greeting.</summary>
internal sealed class TooBusy : Component, IPointerDownHandler
{
    public string trigger = "Wave";
    public string soundGroup = "";

    private Character character = null!;

    public void OnPointerDown(PointerData data)
    {
        character.Animator.SetTrigger(trigger);
        character.Transform.PlaySound(soundGroup);
    }

    protected override void OnStart()
    {
        character = Get<Character>()!;
        character.InputHandler.CanDrag = false;
    }
}

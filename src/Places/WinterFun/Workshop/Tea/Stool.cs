using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Somebody sits there, or is called there by a tap.</summary>
internal sealed class Stool : Component
{
    [Required] public SnapPeg? snapPeg;

    public SnapPeg SnapPeg => snapPeg!;

    public InputHandler InputHandler { get; private set; } = null!;

    protected override void OnWake()
    {
        InputHandler = Get<InputHandler>()!;
        SnapPeg.OnItemAttach.Listen(static (item, _) => item?.Get<Character>()?.Animator.SetBool("isSitting", true));
        SnapPeg.OnItemRemove.Listen(static (item, _) => item?.Get<Character>()?.Animator.SetBool("isSitting", false));
    }
}

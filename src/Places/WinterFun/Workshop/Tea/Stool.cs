using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>Somebody sits there, or is called there by a tap.</summary>
internal sealed class Stool : Component
{
    [Required] public SnapPeg? snapPeg;

    public SnapPeg SnapPeg => snapPeg!;

    public InputHandler InputHandler { get; private set; } = null!;

    /// <summary>Whoever sits there looks at the child, and a little to the side if the stool is turned.</summary>
    public static Stool AddTo(Scene scene, Vector3 place, float turn)
    {
        SceneObject made = Furniture.Stool.Make(null, place, turn);
        made.Add<InputHandler>();
        made.Add<HeardWhenTouched>();
        made.Add<Stool>(it => it.snapPeg = made.AddPeg("Seat"));
        scene.Add(made);
        return made.Get<Stool>()!;
    }

    protected override void OnWake()
    {
        InputHandler = Get<InputHandler>()!;
        SnapPeg.OnItemAttach.Listen(static (item, _) => item?.Get<Character>()?.Animator.SetBool("isSitting", true));
        SnapPeg.OnItemRemove.Listen(static (item, _) => item?.Get<Character>()?.Animator.SetBool("isSitting", false));
    }
}

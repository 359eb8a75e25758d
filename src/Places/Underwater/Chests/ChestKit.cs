/*
 * Puts together a chest with its glow, knock sound, lid animation and the UnderwaterChest that
 * runs them. AddTo first creates the parts and then hands them to UnderwaterChest, which sets the
 * "Open" bool and shows or hides the glow. The lid's states are built once and shared, while each
 * chest gets an Animator of its own.
 */
namespace Bravonauts.Places.Underwater;

/// <summary>A chest on the ground of the sea, full of gold that shines when it is open.</summary>
internal static class ChestKit
{
    private static readonly AnimatorController Lid = BuildLid();

    public static void AddTo(Scene scene, Standing place)
    {
        SceneObject chest = SeaThings.TreasureChest.AddTo(scene, place);
        SceneObject glow = new("Glow", chest.Transform, new Vector3(0, 0.75f, -0.1f));
        glow.Add<Halo>(halo => (halo.size, halo.color) = (2.6f, Color.FromHex("FFD65C")));
        // The chest starts shut, and UnderwaterChest switches the glow on when it opens.
        glow.SetActive(false);
        chest.MakeTouchable();
        chest.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_knock");
        Animator lid = chest.Add<Animator>(it => it.controller = Lid);
        chest.Add<UnderwaterChest>(it =>
        {
            // UnderwaterChest looks here for the ITouchInputComponent when it starts, so the chest
            // has to be touchable itself.
            it.touchInputComponentSource = chest;
            it.chestAnimator = lid;
            it.chestCollider = chest.GetInChildren<Collider>();
            it.optionalGlow = glow;
        });
    }

    /// <summary>Only "Open" moves it: nobody ever takes "Close" back.</summary>
    private static AnimatorController BuildLid()
    {
        AnimatorController controller = new AnimatorController { Name = "Chest" }.Bools("Open", "Close");
        AnimatorLayer layer = controller.AddLayer("Lid");
        AnimatorState shut = layer.AddState("Shut", Clip.Still("Shut", Pose.Rest.Turn("Lid", x: -65)));
        // Begins at the -65 of "Shut", so the switch without a blend doesn't make the lid jump,
        // then swings past its goal to 16 and settles.
        AnimatorState open = layer.AddState("Open",
            Clip.Named("Open", 0.5f).Bone("Lid").Turn(0, x: -65).Turn(0.4f, x: 16, ease: Ease.OutCubic).Turn(1, ease: Ease.InOutSine));
        shut.To(open).When("Open").Over(0);
        // No clip shows the closing; the blend of 0.3 alone brings the lid down.
        open.To(shut).WhenNot("Open").Over(0.3f);
        return controller;
    }
}

/*
 * Builds the battery that is used both on the charger's stand and above a car. One animation
 * controller is shared by all displays, while each Animator gets its own parameter values. Whoever
 * drives a display sets "chargeLevel", "isCharging" or "Prompt", so these names must stay the same
 * here, in ChargingProgressPanel and in ChargerGun.
 */
namespace Bravonauts.Places.Street;

/// <summary>A battery that shows how full it is.</summary>
internal static class ChargeDisplay
{
    private const float Height = 0.62f;

    private static readonly Model Battery = new("Battery", make =>
    {
        make.CastsShadow = false;
        make.Part("Battery", default, battery =>
        {
            // Shell, dark inset, fill and flash each reach further towards negative z, the side
            // that faces the viewer, so none hides the next.
            battery.Block(new Vector3(0.66f, Height + 0.2f, 0.12f), new Vector3(0, -0.1f, 0), Bright.White, round: 0.1f);
            battery.Block(new Vector3(0.26f, 0.12f, 0.12f), new Vector3(0, Height + 0.08f, 0), Bright.White, round: 0.04f);
            battery.Block(new Vector3(0.5f, Height + 0.04f, 0.06f), new Vector3(0, -0.02f, -0.05f), Bright.Ink, round: 0.05f);
            battery.Finish = Finish.Glowing;
            // The block stands on this part's origin, so scaling the part in y lets the fill grow
            // from the bottom up.
            battery.Part("Fill", new Vector3(0, 0, -0.08f), fill =>
            {
                fill.Finish = Finish.Glowing;
                fill.Block(new Vector3(0.42f, Height, 0.05f), default, Bright.Lime, round: 0.04f, low: Bright.Leaf);
            });
            battery.Part("Flash", new Vector3(0, Height / 2, -0.14f), flash =>
            {
                flash.Finish = Finish.Glowing;
                flash.Cutout([new(0.04f, 0.21f), new(-0.14f, -0.03f), new(-0.02f, -0.03f), new(-0.05f, -0.21f), new(0.14f, 0.05f),
                    new(0.02f, 0.05f)], 0.05f, default, Bright.Spark, round: 0.02f);
            });
        });
    });

    private static readonly AnimatorController Moves = BuildMoves();

    public static Animator AddTo(SceneObject carrier, Vector3 at, float scale = 1)
    {
        SceneObject display = Battery.Make(carrier.Transform, at, scale: scale);
        return display.Add<Animator>(it => it.controller = Moves);
    }

    /// <summary>Above a car. It is hidden at first.</summary>
    public static ChargingProgressPanel AddPanel(SceneObject car, Vector3 place)
    {
        var panel = new SceneObject("Charging panel", car.Transform, place);
        panel.SetActive(false);
        // Lowered by half the height, 0.31, so the fill's middle lies on the panel's origin and
        // the panel shrinks towards its middle when it hides.
        return panel.Add<ChargingProgressPanel>(it => it.animator = AddTo(panel, new Vector3(0, -Height / 2, 0)));
    }

    private static AnimatorController BuildMoves()
    {
        // Three layers play at once without disturbing each other, because each moves another
        // part: Fill, Flash or Battery.
        AnimatorController controller = new AnimatorController { Name = "Battery" }.Floats("chargeLevel").Bools("isCharging").Triggers("Prompt");
        // Blends the fill's height between 0.04 and 1, so an empty battery still shows a sliver; a
        // level of 0.5 gives about 0.52.
        controller.AddLayer("Level").AddState("Level", Blend.Along("chargeLevel", (0, Filled(0.04f)), (1, Filled(1))));

        AnimatorLayer flash = controller.AddLayer("Flash");
        AnimatorState off = flash.AddState("Off", Clip.Named("Off", 0).Bone("Flash").Hide(0));
        AnimatorState on = flash.AddState("On", Clip.Named("On", 0.5f).Bone("Flash").Show(0).Pulse(0.2f, 0.2f, 0).Looping());
        // Both switches take no time, so the flash appears and goes at once with the flag.
        off.To(on).When("isCharging").Over(0);
        on.To(off).WhenNot("isCharging").Over(0);

        AnimatorLayer prompt = controller.AddLayer("Prompt");
        AnimatorState still = prompt.AddState("Still");
        AnimatorState wobbling =
            prompt.AddState("Wobbling",
                Clip.Named("Wobble", 0.8f).Bone("Battery").Stretch(0, 1).Stretch(0.2f, 1.2f).Stretch(0.5f, 0.92f)
                    .Stretch(1, 1).Swing(z: 10, cycles: 3));
        // Leads here from any state, so a prompt works whether the battery is still or already
        // wobbling.
        prompt.AnyTo(wobbling).When("Prompt").Over(0.05f);
        wobbling.To(still).AtEnd().Over(0.05f);
        return controller;

        static Clip Filled(float share) => Clip.Still("Filled", Pose.Rest.Scale("Fill", 1, share, 1));
    }
}

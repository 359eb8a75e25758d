/*
 * Builds four animal models and places two of them past the ends of a slider, where they act as
 * shortcuts and signs. AddTo puts the near animal at the end for 0 and the far one at the end for
 * 1, and hands each the slider's view. Once started, an animal watches the slider's value and hops
 * when the knob arrives. A touch makes it hop at once and sends the knob walking towards it, so
 * the arrival brings a second hop.
 */
using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>
/// Little animals at the ends of the sliders show what happens there: snail and hare, elephant and mouse. Who is touched calls the knob, and
/// hops when it comes.
/// </summary>
internal sealed class SliderFriend : Component
{
    /// <summary>Of the track: who is so near has come.</summary>
    private const float Reach = 0.06f;

    /// <summary>
    /// The colors stand above the models because static fields are set in the order of the text; a
    /// model built at once would otherwise find them unset.
    /// </summary>
    private static readonly Color Shell = Color.FromHex("FF9A4D");
    private static readonly Color Gray = Color.FromHex("9AB4E8");

    public static readonly Model Snail = new("Snail", make =>
    {
        make.Tube([new(-0.45f, 0.08f, 0), new(0.1f, 0.08f, 0), new(0.36f, 0.16f, 0), new(0.42f, 0.46f, 0)], 0.12f,
            Color.FromHex("C9EE7A"), endRadius: 0.15f);
        make.Ball(new Vector3(0.34f, 0.34f, 0.22f), new Vector3(-0.12f, 0.42f, 0), Shell);
        make.Ball(new Vector3(0.18f, 0.18f, 0.25f), new Vector3(-0.12f, 0.42f, 0), TowerLook.Lemon);
        AddEyes(make, new Vector3(0.46f, 0.72f, -0.04f), 0.1f, 0.07f);
    });

    public static readonly Model Hare = new("Hare", make =>
    {
        make.Ball(new Vector3(0.3f, 0.3f, 0.26f), new Vector3(0, 0.28f, 0), Bright.White);
        make.Ball(new Vector3(0.25f, 0.23f, 0.22f), new Vector3(0, 0.66f, -0.04f), Bright.White);
        foreach (float side in (float[])[-1, 1])
        {
            // The factor side mirrors the ears and also flips their tilt, so both lean 10 degrees
            // outward.
            make.Ball(new Vector3(0.08f, 0.28f, 0.06f), new Vector3(side * 0.12f, 1.06f, 0), Bright.White, new Vector3(0, 0, side * -10));
            // The faces look towards negative Z. The pink reaches to -0.08 and the white ear to
            // -0.06, so the pink shows in front.
            make.Ball(new Vector3(0.045f, 0.2f, 0.03f), new Vector3(side * 0.12f, 1.06f, -0.05f), TowerLook.Pink, new Vector3(0, 0, side * -10));
        }

        AddEyes(make, new Vector3(0, 0.7f, -0.24f), 0.1f, 0.05f);
        make.Ball(0.045f, new Vector3(0, 0.61f, -0.27f), TowerLook.Pink);
    });

    public static readonly Model Elephant = new("Elephant", make =>
    {
        make.Ball(new Vector3(0.36f, 0.36f, 0.32f), new Vector3(0, 0.4f, 0), Gray);
        foreach (float side in (float[])[-1, 1])
        {
            make.Ball(new Vector3(0.26f, 0.3f, 0.07f), new Vector3(side * 0.46f, 0.48f, 0.02f), Color.FromHex("B7CBF4"));
        }

        make.Tube([new(0, 0.38f, -0.28f), new(0, 0.16f, -0.42f), new(0, 0.1f, -0.6f), new(0.02f, 0.26f, -0.7f)], 0.12f, Gray, endRadius: 0.08f);
        AddEyes(make, new Vector3(0, 0.54f, -0.29f), 0.15f, 0.055f);
    });

    public static readonly Model Mouse = new("Mouse", make =>
    {
        make.Ball(new Vector3(0.22f, 0.2f, 0.24f), new Vector3(0, 0.2f, 0), TowerLook.Blossom);
        foreach (float side in (float[])[-1, 1])
        {
            make.Ball(new Vector3(0.17f, 0.17f, 0.05f), new Vector3(side * 0.19f, 0.44f, 0.04f), TowerLook.Rose);
        }

        make.Tube([new(0, 0.1f, 0.2f), new(0.2f, 0.08f, 0.42f), new(0.36f, 0.24f, 0.46f)], 0.03f, TowerLook.Rose);
        AddEyes(make, new Vector3(0, 0.26f, -0.2f), 0.08f, 0.04f);
        make.Ball(0.045f, new Vector3(0, 0.19f, -0.25f), Bright.Ink);
    });

    [Required] public WorldSliderView? slider;
    public bool isAtFarEnd;
    public string soundGroup = "";

    public static void AddTo(SceneObject slider, Model near, string nearSound, Model far, string farSound)
    {
        // The knob's track ends at HalfTrack, so the animals stand 0.72 past it on either side.
        const float beyond = TurntableSet.HalfTrack + 0.72f;
        Add(near, -beyond, nearSound);
        Add(far, beyond, farSound);

        void Add(Model look, float z, string sound)
        {
            SceneObject friend = look.Make(slider.Transform, new Vector3(0, 0, z), turn: 14);
            friend.AddTouchBox(new Vector3(0, 0.5f, 0), new Vector3(1.2f, 1.1f, 1));
            // The slider must carry its WorldSliderView by now, since it is looked up here. The
            // sign of z tells the end: negative is 0, positive is 1.
            friend.Add<SliderFriend>(it => (it.slider, it.soundGroup, it.isAtFarEnd) = (slider.Get<WorldSliderView>(), sound, z > 0));
        }
    }

    protected override void OnStart()
    {
        // With a reach of 0.06 the near animal counts the knob as come below 0.06, the far one
        // above 0.94. Without DistinctUntilChanged it would hop at each small move inside that
        // stretch.
        Observable<bool> isReached = slider!.NormalizedCurrentValue()
            .Select(value => isAtFarEnd ? value > 1 - Reach : value < Reach).DistinctUntilChanged();
        // If the knob is already there, a touch brings just one hop, because the reached state
        // doesn't change.
        isReached.Where(static isReached => isReached).Merge(Get<ITouchInputComponent>()!.OnPointerDown.Select(static _ => true))
            .Subscribe(_ => Hop()).AddTo(this);
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => slider!.WalkTo(isAtFarEnd ? 1 : 0)).AddTo(this);
    }

    private static void AddEyes(ModelBuilder make, Vector3 middle, float aside, float radius)
    {
        foreach (float side in (float[])[-1, 1])
        {
            make.Ball(radius, middle + new Vector3(side * aside, 0, 0), Bright.Ink);
        }
    }

    private void Hop()
    {
        // Ends a hop still under way, so that the new one starts from the resting place. Otherwise
        // quick touches could leave the animal shifted.
        Transform.CompleteTweens();
        Transform.PunchPosition(new Vector3(0, 0.5f, 0), 0.5f, vibrato: 3);
        Transform.PlaySound(soundGroup);
    }
}

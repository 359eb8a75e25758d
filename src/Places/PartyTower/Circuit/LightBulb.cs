/*
 * Shows a bulb with two faces, of which one is active at a time. AddTo builds both models under
 * one object, lit at first, and OnStart listens for the two static events, which Show answers by
 * swapping the faces. As the events are static, the great bulb and the little one on the end tile
 * answer to the same signal.
 */
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>A bulb with a face. It beams as long as the circuit is whole, and sleeps while it is broken.</summary>
internal sealed class LightBulb : Component
{
    public static readonly SceneEvent CircuitBroken = new() { Name = "The circuit is broken" };
    public static readonly SceneEvent CircuitFixed = new() { Name = "The circuit is whole" };

    /// <summary>
    /// The middle of each eye lies lower than its ends, 2.5 against 2.62, which draws a closed lid.
    /// Side is -1 or 1 and mirrors it.
    /// </summary>
    private static readonly Model Sleeping = Make("Sleeping bulb", Color.FromHex("C8C8FA"), Finish.Shiny, static (make, side) =>
        make.Tube([new(side * 0.78f, 2.62f, -1.5f), new(side * 0.52f, 2.5f, -1.6f), new(side * 0.28f, 2.62f, -1.62f)], 0.055f, Bright.Ink, steps: 3));

    private static readonly Model Shining = Make("Shining bulb", Color.FromHex("FFF3A6"), Finish.Glowing, static (make, side) =>
        make.Ball(new Vector3(0.17f, 0.25f, 0.06f), new Vector3(side * 0.5f, 2.66f, -1.61f), Bright.Ink));

    /// <summary>
    /// AddTo fills both; Show relies on them without a check.
    /// </summary>
    [Required] public SceneObject? sleeping;
    [Required] public SceneObject? shining;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <param name="scale">Of 1 it is twice as high as a grown-up.</param>
    public static LightBulb AddTo(SceneObject holder, Vector3 place, float scale)
    {
        SceneObject bulb = new("Bulb", holder.Transform, place);
        bulb.Transform.LocalScale = new Vector3(scale);
        SceneObject lit = Shining.Make(bulb.Transform);
        // Reach and halo follow the scale: 0.95 gives 9.55 and 10.45, 0.17 gives 2.53 and 1.87.
        lit.Shine(new Vector3(0, 2.5f, -2.4f), Color.FromHex("FFE27A"), reach: 9 * scale + 1, strength: 0.8f, halo: 11 * scale);
        SceneObject unlit = Sleeping.Make(bulb.Transform);
        unlit.SetActive(false);
        return bulb.Add<LightBulb>(it => (it.sleeping, it.shining) = (unlit, lit));
    }

    protected override void OnStart()
    {
        // AddTo(this) ends the subscription together with this component.
        sceneEvents.WhenStarted(CircuitFixed).Subscribe(_ => Show(isLit: true)).AddTo(this);
        sceneEvents.WhenStarted(CircuitBroken).Subscribe(_ => Show(isLit: false)).AddTo(this);
    }

    private static Model Make(string name, Color glass, Finish finish, Action<ModelBuilder, float> addEye) => new(name, make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.TakesShade = false;
        make.Finish = finish;
        Color low = Color.Lerp(glass, TowerLook.Pink, 0.25f);
        make.Ball(new Vector3(1.6f), new Vector3(0, 2.7f, 0), glass, default, low);
        // The neck ends with a radius of 1.36 at height 1.85, just where the ball is that wide, so
        // no step shows.
        make.Belly([new(0.62f, 0), new(0.7f, 0.5f), new(0.98f, 1.15f), new(1.36f, 1.85f)], default, low);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            addEye(make, side);
            make.Ball(new Vector3(0.24f, 0.15f, 0.08f), new Vector3(side * 0.88f, 2.22f, -1.27f), TowerLook.Pink);
        }

        // The middle of the mouth hangs 0.2 below its corners when shining, a broad smile, and
        // only 0.06 when asleep.
        make.Tube([new(-0.3f, 2.1f, -1.54f), new(0, finish == Finish.Glowing ? 1.9f : 2.04f, -1.56f), new(0.3f, 2.1f, -1.54f)],
            0.055f, Bright.Ink, steps: 3);
    });

    private void Show(bool isLit)
    {
        sleeping!.SetActive(!isLit);
        shining!.SetActive(isLit);
        // Finishes a punch that is still running. Otherwise LocalScale would be read halfway
        // through it and the next punch would start from a wrong size.
        Transform.CompleteTweens();
        Transform.PunchScale(Transform.LocalScale * (isLit ? 0.14f : 0.05f), 0.6f);
    }
}

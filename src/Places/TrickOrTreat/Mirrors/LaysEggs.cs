/*
 * Checks in each frame whether the beam, as the camera sees it, crosses the wearer's hood, and
 * gathers warmth while it does. Enough warmth calls Lay, which throws an egg to the floor and
 * makes it tappable. Hatch removes an egg, either on a tap or when Lay needs room for a new one.
 * The list of eggs holds those not yet hatched, so both methods must keep it up to date.
 */
using R3;

namespace Bravonauts.Places.TrickOrTreat;

/// <summary>A goose hood gets so warm in the beam that it lays an egg. Who taps the egg wakes what is in it.</summary>
public sealed class LaysEggs : Component
{
    private const float SecondsToHatch = 0.45f;
    private const float SecondsBetween = 2.2f;
    private const float Radius = 0.75f;
    private const int MostEggs = 4;

    private static readonly SceneObject Down = Particles.Feathers(Bright.Sun);

    private static readonly Model Egg = new("Goose egg", make =>
    {
        make.Ball(new Vector3(0.23f, 0.24f, 0.23f), new Vector3(0, 0.24f, 0), Bright.Cream);
        make.Ball(new Vector3(0.2f, 0.32f, 0.2f), new Vector3(0, 0.26f, 0), Bright.Cream);
        // The depth follows the curve of the shell: the further a speckle is from the middle, the
        // further back it sits. For x -0.1 that gives z -0.21 + 0.03 = -0.18.
        foreach ((float x, float y) in (ReadOnlySpan<(float, float)>)[(-0.1f, 0.17f), (0.08f, 0.32f), (0.06f, 0.12f), (-0.05f, 0.42f)])
        {
            make.Ball(new Vector3(0.035f, 0.035f, 0.02f), new Vector3(x, y, -0.21f + MathF.Abs(x) * 0.3f), Color.FromHex("E8935A"));
        }
    });

    [Required] public MonoActor? wearer;
    [Required] public BeamLight? light;
    public BehaviourDescriptor surprise = Can.Do(Emotions.Amazed);

    private readonly List<SceneObject> eggs = [];
    /// <summary>
    /// Seconds of light without a break; a single frame without light sets it back to 0.
    /// </summary>
    private float warmth;
    private float rest;

    [Inject]
    private readonly ICastingService castingService = null!;

    internal IReadOnlyList<SceneObject> Eggs => eggs;

    protected override void OnUpdate()
    {
        rest = MathF.Max(0, rest - Time.Delta);
        Vector3 hood = wearer!.Place("face") + new Vector3(0, 0.35f, 0);
        // The comparison with 0 is exact because Max stops the countdown there. No warmth gathers
        // during the rest, so two eggs are at least 2.2 + 0.45 = 2.65 seconds apart.
        warmth = rest == 0 && light!.On(hood, Radius) != null ? warmth + Time.Delta : 0;
        if (warmth > SecondsToHatch)
        {
            rest = SecondsBetween;
            Lay(hood + new Vector3(0, 0.4f, 0));
        }
    }

    private void Lay(Vector3 place)
    {
        // A fifth egg makes the oldest hatch first, so the count goes from 4 to 3 and back to 4.
        if (eggs.Count == MostEggs)
        {
            Hatch(eggs[0]);
        }

        Transform.PlaySound("sfx_tot_egg");
        wearer!.SceneObject.Get<Behaviours.SoftBody>()?.Squash();
        surprise.Suggest(castingService, wearer).Subscribe().AddTo(this);
        SceneObject egg = Egg.AddTo(Transform.SceneObject.Scene!, place, scale: 0.1f);
        eggs.Add(egg);
        // The clamp keeps the egg between x -6 and 6: from x 5.5 with a throw of 1.2 it would land
        // at 6.7 and is put at 6.
        Vector3 floor = new(Math.Clamp(place.X + Rng.Range(-1.6f, 1.2f), -6, 6), 0, Rng.Range(-3.2f, -1.8f));
        egg.Transform.ScaleTo(1, 0.3f).Ease(Ease.OutBack);
        egg.Transform.JumpTo(floor, 1.2f, 0.8f).OnComplete(() => egg.Transform.JumpTo(floor + new Vector3(0.25f, 0, 0), 0.35f, 0.3f));
        egg.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(0.7f));
        // The subscription is tied to the egg, so it ends with it, also when the egg hatches to
        // make room.
        egg.Get<ITouchInputComponent>()!.OnPointerDown.Take(1).Subscribe(_ => Hatch(egg)).AddTo(egg.Transform);
    }

    /// <summary>Whoever was in it is off before one has seen it.</summary>
    private void Hatch(SceneObject egg)
    {
        eggs.Remove(egg);
        egg.Transform.PlaySound("sfx_tot_peep");
        Down.Spawn(egg.Transform.Position + new Vector3(0, 0.3f, 0), Quaternion.Identity);
        egg.Destroy();
    }
}

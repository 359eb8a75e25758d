/*
 * Moves a pigeon between random spots on a narrow strip along the front, and lets it fly off when
 * touched. OnUpdate walks toward goal and, once there, asks FindGoal for the next one. FlyUp sets
 * flies, which stops the walking and further touches while a tween carries the bird; the tween's
 * end clears it again. FindGoal serves both walking and flying, so the bird lands where it might
 * also have walked.
 */
using R3;

namespace Bravonauts.Places.Park;

/// <summary>
/// Trips about and pecks, and follows whoever has something to eat. Touched, it flutters up, thinks better of it, and comes down beside.
/// </summary>
public sealed class Pigeon : Component
{
    private const float Speed = 0.9f;
    private const float SecondsOfFlight = 1.3f;
    private const float HeightOfFlight = 1.6f;

    /// <summary>From there on it smells crumbs.</summary>
    private const float Nose = 6;
    private const float ShortestPause = 0.8f, LongestPause = 2.6f;
    private const float Stroll = 1.8f;

    /// <summary>Along the front nobody steps on them, and behind the path they don't hide anything.</summary>
    private const float Front = -3.5f, Back = -2.9f;

    /// <summary>
    /// Has to stand above Fluff, since static fields are filled in from top to bottom.
    /// </summary>
    private static readonly Color Feathers = Color.FromHex("9DA9C4");
    private static readonly SceneObject Fluff = Particles.Feathers(Feathers);

    /// <summary>Looks at the child.</summary>
    public static readonly Model Look = new("Pigeon", static make =>
    {
        // Head and beak lie toward negative z, so OnUpdate turns the bird to look along -way.
        make.Ball(new Vector3(0.16f, 0.15f, 0.23f), new Vector3(0, 0.2f, 0.02f), Feathers);
        make.Ball(new Vector3(0.1f, 0.13f, 0.1f), new Vector3(0, 0.31f, -0.13f), ParkLook.Teal);
        make.Ball(0.1f, new Vector3(0, 0.43f, -0.16f), Feathers);
        make.Ball(new Vector3(0.03f, 0.025f, 0.06f), new Vector3(0, 0.41f, -0.28f), Bright.Tangerine);
        make.Ball(new Vector3(0.07f, 0.03f, 0.16f), new Vector3(0, 0.22f, 0.27f), Color.FromHex("6E7A9A"), new Vector3(-14, 0, 0));
        foreach (float side in (ReadOnlySpan<float>)[-1, 1])
        {
            make.Ball(new Vector3(0.04f, 0.1f, 0.17f), new Vector3(side * 0.15f, 0.22f, 0.06f), Color.FromHex("7F8BAA"));
            make.Ball(0.035f, new Vector3(side * 0.075f, 0.46f, -0.21f), Bright.White);
            make.Ball(0.019f, new Vector3(side * 0.08f, 0.465f, -0.24f), Bright.Ink);
            make.Rod(new Vector3(side * 0.06f, 0, 0), new Vector3(side * 0.06f, 0.09f, 0.01f), 0.016f, Bright.Tangerine);
        }
    });

    [Inject]
    private readonly ICastingService castingService = null!;

    private Vector3 home;
    private Vector3 goal;
    /// <summary>
    /// Counted from setting out, not from arriving. A walk of 1.8 takes 2 seconds at this speed: if
    /// 0.8 was drawn, the bird goes on at once, and if 2.6 was drawn, it stands for another 0.6.
    /// </summary>
    private float restsUntil;
    private bool flies;

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject pigeon = Look.AddTo(scene, place);
        pigeon.AddTouchBox(new Vector3(0, 0.25f, 0), new Vector3(0.7f, 0.65f, 0.5f));
        pigeon.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_park_pigeon");
        pigeon.Add<Pigeon>();
    }

    protected override void OnStart()
    {
        // With the goal underfoot, the first update skips walking and picks a real one.
        home = goal = Transform.Position;
        Get<ITouchInputComponent>()!.OnPointerDown.Where(_ => !flies).Subscribe(_ => FlyUp()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        if (flies)
        {
            return;
        }

        Vector3 way = goal - Transform.Position;
        if (way.Length() > 0.05f)
        {
            Transform.Position = Vectors.MoveToward(Transform.Position, goal, Speed * Time.Delta);
            Transform.Rotation = Rotations.TurnToward(Transform.Rotation, Rotations.Look(-way), 540 * Time.Delta);

            // Its whole body nods with each step.
            Transform.LocalScale = new Vector3(1, 1 + 0.08f * MathF.Sin(Time.Now * 22), 1);
        }
        else if (Time.Now >= restsUntil)
        {
            restsUntil = Time.Now + Rng.Range(ShortestPause, LongestPause);
            goal = FindGoal();
            Peck();
        }
    }

    private Vector3 FindGoal()
    {
        // Only the nearest eater counts, seen from where the bird is now.
        IActor? eater = castingService.AllActors.Where(static actor => actor.Has(Traits.HoldingItem)
            && actor.Held().Any(static held => held.Has(Traits.Food))).Nearest(Transform.Position);
        // The reach is measured from home, not from the bird, so nobody can lure it ever farther
        // away. With the stroll added, it stays within 6 + 1.8 = 7.8 of home along x.
        float x = eater != null && MathF.Abs(eater.Place().X - home.X) < Nose ? eater.Place().X : home.X;
        return new Vector3(x + Rng.Range(-Stroll, Stroll), 0, Rng.Range(Front, Back));
    }

    private void Peck()
    {
        // Walking leaves the body stretched or squashed at whatever point the nod had reached.
        Transform.LocalScale = Vector3.One;
        Transform.PunchRotation(new Vector3(-24, 0, 0), 0.5f, vibrato: 4);
    }

    private void FlyUp()
    {
        flies = true;
        // Brings a peck that is still running to its end, so that it doesn't tug at the bird in
        // the air.
        Transform.CompleteTweens();
        Fluff.Spawn(Transform.Position + new Vector3(0, 0.3f, 0), Quaternion.Identity);
        Vector3 place = FindGoal();
        Transform.LocalScale = Vector3.One;
        // The goal moves to the landing place too, or the bird would walk back to its old one.
        Transform.JumpTo(place, HeightOfFlight, SecondsOfFlight).Ease(Ease.InOutSine).OnComplete(() => (flies, goal) = (false, place));
        Transform.PunchScale(new Vector3(0.5f, -0.2f, 0), SecondsOfFlight, vibrato: 14);
    }
}

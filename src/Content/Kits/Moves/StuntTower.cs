using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A high platform without a ladder. A tap sends a hero up there, each in a way of its own: leaping, swinging, flying, shrinking.
/// There it enjoys the view, and comes down again in a way of its own, too.
/// </summary>
public static class StuntTower
{
    private const float Height = 3.1f;

    private static readonly Vector2[] Star = [.. Enumerable.Range(0, 10).Select(i =>
    {
        (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / 10);
        return new Vector2(sine, cosine) * (i % 2 == 0 ? 0.42f : 0.2f);
    }).Reverse()];

    /// <param name="hasGrip">Somebody here has arms that are long enough to pull himself up.</param>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, bool hasGrip = false)
    {
        SceneObject tower = Model(colors.Frame, colors.Trim).AddTo(scene, place);
        tower.AnswerTouch("sfx_boing", Particles.Stars, new Vector3(0, Height - 0.6f, -1));

        // It keeps its height: somebody may stand on it.
        tower.Get<AnswersTouch>()!.squash = new Vector3(0.08f, 0, 0.08f);
        GoesUpInOwnWay ways = tower.Add<GoesUpInOwnWay>(up => (up.top, up.edge) = (tower.Find("Top")!.Transform, tower.Find("Edge")!.Transform));
        if (hasGrip)
        {
            ways.arms = tower.Add<StretchyArmSwingNavigationStrategy>(it =>
                (it.floorTrait, it.pegSpotTrait) = (Traits.ExactPlace, Traits.ExactPlace));
        }

        return tower;
    }

    private static Model Model(Color posts, Color platform) => new("Stunt tower", make =>
    {
        foreach (float side in (float[])[-1, 1])
        {
            foreach (float depth in (float[])[-0.45f, 0.45f])
            {
                make.Can(0.12f, Height, new Vector3(side * 0.95f, 0, depth), posts, round: 0.05f);
            }

            make.Rod(new(side * 0.95f, 0.4f, 0.45f), new(side * -0.95f, Height - 0.4f, 0.45f), 0.06f, Bright.White);
        }

        make.Block(new Vector3(2.5f, 0.24f, 1.6f), new Vector3(0, Height - 0.24f, 0), platform, round: 0.1f);
        make.Block(new Vector3(2.54f, 0.08f, 1.64f), new Vector3(0, Height - 0.16f, 0), Bright.White, round: 0.035f);
        make.Cutout(Star, 0.14f, new Vector3(0, Height - 0.62f, -0.62f), Bright.Sun, round: 0.05f);
        foreach (float side in (float[])[-1, 1])
        {
            make.Rod(new(side * 1.12f, Height, 0.66f), new(side * 1.12f, Height + 1.2f, 0.66f), 0.035f, Bright.White);
            make.Cutout([new(0, -0.2f), new(side * 0.55f, 0), new(0, 0.2f)], 0.05f, new Vector3(side * 1.14f, Height + 1, 0.66f),
                side < 0 ? posts : platform, round: 0.02f);
        }

        make.Obstacle(new Vector3(2.5f, 0.24f, 1.6f), new Vector3(0, Height - 0.24f, 0));
        make.Spot("Top", new Vector3(0, Height, 0));
        make.Spot("Edge", new Vector3(0, Height + 0.3f, -2.1f));
    });
}

/// <summary>Takes a hero to a place, each by what it can do best, and lets it jump off again.</summary>
public sealed class GoesUpInOwnWay : Activity
{
    private const float LongestWay = 8;
    private const float SecondsUpThere = 1.1f;

    [Required] public Transform? top;

    /// <summary>In the air beside it.</summary>
    [Required] public Transform? edge;

    /// <summary>For those whose hand is there long before them.</summary>
    public StretchyArmSwingNavigationStrategy? arms;

    private readonly HashSet<IActor> guests = [];

    [Inject]
    private readonly IActorActivityTracker activityTracker = null!;

    protected override void OnStart() => SceneObject.MakeTouchable().OnPointerClick.Subscribe(_ => Invite()).AddTo(this);

    /// <summary>The child's own hero first, then whoever is nearest.</summary>
    private void Invite()
    {
        IActor? favourite = activityTracker.LastActiveHero.Value?.Actor;
        IActor? hero = CastingService.AllActors
            .Where(actor => actor.Has(Traits.Hero) && !guests.Contains(actor))
            .OrderBy(actor => actor == favourite ? 0 : Vector3.Distance(actor.Place("base"), top!.Position))
            .FirstOrDefault();
        if (hero != null && Borrow(hero) is { } stay)
        {
            guests.Add(hero);
            stay.Undo(() => guests.Remove(hero));
            stay.Mark(Traits.Director);
            GoUp(hero).Take(1).WhenEnded().Merge(After.Seconds(LongestWay)).Take(1)
                .SelectMany(_ => LookAround(hero))
                .SelectMany(_ => Can.JumpTo.MoveTo(hero, edge!.Position))
                .SelectMany(_ => Can.FromHigh.Play(hero))
                .Subscribe(_ => stay.Free())
                .AddTo(stay);
        }
    }

    private Observable<Unit> GoUp(IActor hero)
    {
        hero.SwitchWalkingOff();
        Vector3 place = top!.Position;
        Vector3 grip = place + new Vector3(0, 4, 0);
        if (arms?.webSwingBehaviourDescriptor.Run<ISwingToBehaviour>(hero).Behaviour != null)
        {
            return arms.NavigateToTarget(hero, new NavTargetData(grip, place, [Traits.ExactPlace])).AsUnitObservable();
        }

        if (Any<ISwingToBehaviour>(hero) is { } swing)
        {
            return swing.Activate(new WebSwingNavigationStrategy.WebSwingTarget(place, grip, UseHandPolicy.Either, "base", false, true))
                .AsUnitObservable();
        }

        // Flights and leaps end in the air, with room for the landing.
        Vector3 above = place + new Vector3(0, 0.8f, 0);
        if (hero.Has(Traits.Flyer))
        {
            return Can.Do("FlyTo").MoveTo(hero, above).SelectMany(_ => Can.Fall.Play(hero));
        }

        return Any<ITargetedEphemeralBehaviour<Vector3, BehaviourEmission>>(hero) is { } leap
            ? leap.Activate(above).WhenEnded().SelectMany(_ => Can.Fall.Play(hero))
            : Can.JumpTo.MoveTo(hero, place);
    }

    private Observable<Unit> LookAround(IActor hero) =>
        Can.TurnTo.Turn(hero, top!.Position - new Vector3(0, 0, 5))
            .SelectMany(_ => Can.Cheer.Play(hero).Merge(After.Seconds(SecondsUpThere)).Take(1));

    private static T? Any<T>(IActor actor) where T : class, IActorBehaviour => ActorBehaviourQuery.Empty.Run<T>(actor).Behaviour;
}

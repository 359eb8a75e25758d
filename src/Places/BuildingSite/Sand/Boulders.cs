using Bravonauts.Older;
using R3;

namespace Bravonauts.Places.BuildingSite;

/// <summary>The boulders that heroes strike out of the ground: how they come, fly, and crumble when they have hit or are no longer wanted.</summary>
public sealed class Boulders : Component
{
    private const string SmashImpactSoundEvent = "smashable_stone";
    private const float SecondsToGrow = 0.35f;
    private const float SecondsToLeaveHand = 0.06f;

    private static readonly Model Shape = new("Boulder", make =>
    {
        make.Finish = Finish.Dull;
        make.Ball(new Vector3(0.4f, 0.35f, 0.38f), new Vector3(0, 0.34f, 0), Color.FromHex("A9B4CC"), low: Color.FromHex("7D88A6"));
        make.Ball(new Vector3(0.25f, 0.25f, 0.24f), new Vector3(0.2f, 0.3f, -0.12f), Color.FromHex("B9C3D8"), low: Color.FromHex("8A95B2"));
        make.Ball(new Vector3(0.26f, 0.22f, 0.25f), new Vector3(-0.19f, 0.24f, -0.1f), Color.FromHex("9DA9C4"), low: Color.FromHex("7D88A6"));
        make.Ball(new Vector3(0.2f, 0.16f, 0.2f), new Vector3(-0.08f, 0.56f, 0), Color.FromHex("C4CDE0"));
    });

    private readonly SceneObject template = MakeTemplate();

    [Inject]
    private readonly ICastingService castingService = null!;

    /// <summary>Those that lie about: nobody has them.</summary>
    public IEnumerable<IActor> Free => castingService.AllActors.Where(IsFree);

    public static bool CanBeThrown(IActor thing) => thing.Has(SandTraits.Boulder) || thing.Has(SandTraits.SandCake);

    public static bool IsFree(IActor thing) => thing.Has(SandTraits.Boulder) && thing.Has(Traits.Idle) && !thing.Has(Traits.Pegged);

    /// <summary>Lies there, and belongs to nobody.</summary>
    public SceneObject Make(Vector3 place)
    {
        SceneObject made = template.Spawn(place, template.Transform.LocalRotation);
        castingService.RegisterActor(made.Get<IActor>()!);
        return made;
    }

    /// <summary>Out of the ground.</summary>
    public void Raise(Vector3 place)
    {
        SceneObject made = Make(place);
        made.Transform.LocalScale = new Vector3(0.1f);
        made.Transform.ScaleTo(1, SecondsToGrow).Ease(Ease.OutBack);
        Stage.Get<SoundSystem>().Fire(SmashImpactSoundEvent, made.Transform);
        Particles.DustPuff.Spawn(place, Quaternion.Identity);
    }

    /// <summary>Out of whatever hand it is in, to where the target is at this moment. There it bursts.</summary>
    public void Throw(IActor thing, IThrowTarget target)
    {
        if (thing.GetActorComponent<ActorProp>() is { } prop && InFlight.Take(castingService, thing) is { } flight)
        {
            prop.GetPropSystem<IPropSystem<Vector3>, Vector3>()!.Activate(prop, target.GetTargetPoint());
            After.Seconds(SecondsToLeaveHand).Where(_ => thing.Exists()).Subscribe(_ =>
            {
                flight.CanHit();
                Wreck(thing);
            }).AddTo(this);
        }
    }

    public static void Crumble(IActor boulder)
    {
        Vector3 place = boulder.Place("hold");
        boulder.GetActorComponent<Collider>()?.Transform.PlaySound("sfx_boulder_hits");
        SandEffects.Stones.Spawn(place, Quaternion.Identity);
        Particles.Stars.Spawn(place, Quaternion.Identity);
        boulder.DestroyIt();
    }

    /// <summary>Nobody needs them any more.</summary>
    public void CrumbleAll()
    {
        foreach (IActor boulder in castingService.AllActors.Where(static thing => thing.Has(SandTraits.Boulder)).ToArray())
        {
            Crumble(boulder);
        }
    }

    /// <summary>In flight it knocks down houses, also those that the child has built.</summary>
    private static SceneObject MakeTemplate()
    {
        SceneObject made = Thing.Make(Shape, SandTraits.Boulder, SiteTraits.Heavy);
        made.MakeThrowable(SandEffects.Stones);
        made.Add<PropFallBehaviour>();
        DestructibleCollider.AddTo(made, new Vector3(0, 0.35f, 0), radius: 0.45f).SetActive(false);
        return made;
    }

    /// <summary>A cake of sand flies, too, and knocks down nothing.</summary>
    private static void Wreck(IActor thrown) => thrown.GetActorComponent<Collider>()!.SceneObject.Find("Wrecker")?.SetActive(true);
}

internal static class Throwing
{
    /// <summary>The arc leads the foot of a thing, and its middle is to arrive.</summary>
    private const float AboveTarget = 0.15f;

    /// <summary>Lets a thing fly in an arc, and burst where it arrives.</summary>
    public static void MakeThrowable(this SceneObject thing, SceneObject burst, string hitSound = "Impact_smash")
    {
        thing.Add<ActorProp>();
        thing.Add<ThrowSystem>(it =>
        {
            it.radius = AboveTarget;
            it.explosionParticles = burst.Get<ParticleSystem>();
            it.hitSoundEffect = hitSound;
            it.throwingTrait = SandTraits.Thrown;
        });
    }
}

internal static class FullHands
{
    /// <summary>A character's owner lets it put down what it holds, but for some things.</summary>
    public static void PutDownAllBut(this IActor holder, Func<IActor, bool> kept, IActivity owner)
    {
        holder.PutDownModules();
        foreach (IActor thing in holder.Held().Where(thing => !kept(thing)).ToArray())
        {
            holder.GetActorComponent<INewInventoryComponent>()!.RemoveActor(thing, owner, free: true);
        }
    }
}

/*
 * Teaches the people of the sea to swim, to idle in the water and to answer a tap. Teach adds
 * behaviours to the dashboard, grouped by trait, and must run before casting. The "TreadWater" tag
 * set there is the one that the idle list and AddStunts ask for, so the three strings have to stay
 * equal. Equip hands one swimmer his stroke settings. AddStunts and AddGreetings both react to
 * taps, and both name ReadyToBlast and OnMission as traits that rule an actor out, so a tap keeps
 * its meaning within a mission.
 */
using Bravonauts.Behaviours;
using Bravonauts.Navigation;

namespace Bravonauts.Places.Underwater;

/// <summary>How everybody swims, and treads water when he has nothing to do.</summary>
internal static class SeaMoves
{
    /// <summary>Slower and softer than through the air. Each has his own: whoever arrives changes them for a while.</summary>
    private static FlySettingsSo Strokes => new()
    {
        Name = "Strokes",
        flySettings = new()
        {
            moveSpeed = 0.45f,
            moveSmoothing = 0.52f,
            turnSmoothing = 0.5f,
            movementLerpMode = MoveMode.Lerp,
            leanAmount = 0.8f,
            followSpeed = 5,
            startDeceleratingDistance = 1.2f,
            idleRotateBack = 1,
        },
    };

    /// <summary>Before anybody is cast.</summary>
    public static void Teach(SceneObject services)
    {
        // Appended, so groups that are already on the dashboard stay. Whales and divers both get
        // "SwimAfter", but only whales get "Comfort".
        services.Get<Dashboard>()!.actorBehaviourGroups.AddRange(
        [
            new()
            {
                actorTrait = Traits.Flyer,
                behaviours =
                [
                    new ComposableSimpleBehaviourSo
                    {
                        Tags = Abilities.Tags("TreadWater"),
                        traits = [Traits.Flying, Traits.Floating],
                        particles = [new() { particleSystem = MakeBreath(), anchor = "face" }],
                    },
                ],
            },
            new()
            {
                actorTrait = Traits.Whale,
                behaviours =
                [
                    new TargetedFollowTargetBehaviourSo { Tags = Abilities.Tags("SwimAfter") },
                    new TargetedEphemeralBabyWhaleComfortedBehaviourSo
                    {
                        Tags = Abilities.Tags("Comfort"),
                        happyAnimation = Emotions.Happy.Trigger,
                        particles = Particles.Hearts.Get<ParticleSystem>(),
                        soundId = SoundIds.Happy,
                        targetRotation = new Vector3(0, 0, 170),
                        rotationDuration = 0.6f,
                        movementSpeed = 0.6f,
                    },
                ],
            },
            new() { actorTrait = SeaTraits.Diver, behaviours = [new TargetedFollowTargetBehaviourSo { Tags = Abilities.Tags("SwimAfter") }] },
        ]);
        services.Get<IdleActivity>()!.simpleBehaviours.simpleBehaviourDescirptiors.Add(Can.Do("TreadWater"));
    }

    /// <summary>Now and then a bubble rises from the mouth.</summary>
    private static ParticleSystem MakeBreath() => new SceneObject("Breath").Add<ParticleSystem>(breath =>
    {
        // Only the material and the facing come from the shared bubbles. Rate, speed and size are
        // set here, so changing them leaves the other bubbles alone.
        ParticleSystem bubble = Particles.Bubbles.Get<ParticleSystem>()!;
        (breath.SharedMaterial, breath.facesViewer) = (bubble.SharedMaterial, bubble.facesViewer);
        breath.loops = true;
        breath.playsOnEnable = false;
        // One bubble in 1.25 seconds. With lives of 1.6 to 2.4 seconds, one or two are in the
        // water at a time.
        breath.ratePerSecond = 0.8f;
        breath.towards = Vector3.UnitY;
        breath.lifetime = (1.6f, 2.4f);
        breath.speed = (0.5f, 0.9f);
        breath.size = (0.08f, 0.2f);
        breath.spread = (0, 14);
    });

    /// <summary>
    /// Strokes builds a new object at each read, so changing one swimmer's settings leaves the
    /// others as they are. A shared static field would break that. The swimmer must have a
    /// FlyComponent.
    /// </summary>
    public static void Equip(MonoActor swimmer) => swimmer.Get<FlyComponent>()!.flySettings = Strokes;

    /// <summary>A tap also sends a hero once round over his own head, if he has nothing to do.</summary>
    public static void AddStunts(Scene scene)
    {
        SceneObject stunts = scene.Create("Stunts");
        stunts.Add<TraitBasedActorSource>(it =>
            (it.mustHaveTraits, it.cantHaveTraits) = ([Traits.Hero, Traits.Flyer], [SeaTraits.ReadyToBlast, SeaTraits.OnMission]));
        stunts.Add<StuntsActivity>(it =>
        {
            it.pathTweenToBehaviour = Can.Do("Loop");
            it.simpleBehaviours.simpleBehaviourDescirptiors.AddRange([Can.Do("TreadWater"), Can.Do("FlightShow")]);
        });
    }

    /// <summary>Whoever has time answers a tap.</summary>
    public static void AddGreetings(SceneObject services) => services.Add<NewTapBehavioursActivityComponent>(taps =>
    {
        // Then a tap means what he has to do.
        taps.mustNotHaveTraits = [SeaTraits.ReadyToBlast, SeaTraits.OnMission];
        // Each answer gets a reaction object of its own below the services. The loop variable is
        // new in each round, so each reaction keeps its own descriptor.
        foreach (BehaviourDescriptor answer in (BehaviourDescriptor[])[Can.Wave, Can.Happy, Can.Laugh, Can.Cheer])
        {
            taps.randomTapReactionFallback.Add(new()
            {
                tapReaction = new SceneObject("Greeting",
                services.Transform).Add<BasicTapReaction>(reaction => reaction.behaviourDescriptor = answer)
            });
        }
    });
}

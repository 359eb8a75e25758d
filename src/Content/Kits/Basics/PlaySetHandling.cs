using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Handling;
using Bravonauts.Hands;
using Bravonauts.InView;
using Bravonauts.Meals;
using Bravonauts.Quests;
using Bravonauts.Seats;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>
/// What a finger can do in every play-set: lift and drop everybody, put things into hands, let eat and drink, send somebody
/// to fetch a thing, and get an answer from whoever is tapped.
/// </summary>
public static class PlaySetHandling
{
    /// <summary>Where the feet of somebody are whose head the finger holds; farther, since furniture stands behind the plane of the drag.</summary>
    private const float FingerAboveFeet = 2.3f;
    private const float FingerAboveThing = 1;

    private static readonly int Ground = 1 << Layers.Default;

    /// <summary>Who has one of these has better to do than to greet.</summary>
    internal static readonly List<Trait> Busy = [Traits.HoldingItem, Traits.HoldingPlinth, Traits.Sleeping, .. Traits.MakingMusic];

    /// <param name="services">The object of <see cref="PlaySetServices"/>.</param>
    /// <param name="front">The floor's front, where the finger puts somebody down instead of lifting him: center and size.</param>
    public static void AddTo(SceneObject services, (Vector3 Center, Vector3 Size) front)
    {
        AddDrag(services, front);
        AddFalls(services);
        services.Add<BounceActivity>(bounce => bounce.bounceHeightMultiplier = 0.55f);
        AddMeals(services);
        AddHands(services);
        AddGreetings(services, Busy, Can.Wave, Can.Happy, Can.Laugh, Can.Cheer, Can.Do(Emotions.Salute), Can.Do(Emotions.Amazed), Can.ShowOff);
        services.Add<BumpsIntoToys>();
        services.Add<MakesRoom>();
        services.Add<BackIntoPicture>();
        services.Add<LeavesToysInView>();
        services.Add<TouchSounds>();
    }

    /// <summary>A touch on the floor sends somebody there. The floor carries the collider on which characters walk.</summary>
    public static void AddWalks(SceneObject services, SceneObject floor, params List<SceneObject> furtherFloors)
    {
        List<SceneObject> floors = [floor, .. furtherFloors];
        SceneObject walks = MarkTouches(services, floors);
        walks.Add<WalkHeroesOnFloortTapActivity>(walk =>
        {
            (walk.touchInput, walk.floorCollider) = (floor, floor.Get<Collider>());
            walk.optionalAdditionalWalkColliders = [.. furtherFloors.SelectMany(ground => ground.GetAll<Collider>())];
            walk.walkOnTapStrategy = walks.Add<FilterTraitVisibleActorsWalkOnTapStrategy>(strategy => strategy.mustHaveTraits.Add(Traits.Humanoid));
        });
    }

    /// <summary>Wherever a finger touches one of these floors, it sparkles and sounds.</summary>
    public static SceneObject MarkTouches(SceneObject services, List<SceneObject> floors)
    {
        floors.ForEach(static ground => ground.MakeTouchable());
        services.Get<TouchSounds>()!.things.AddRange(floors);
        SceneObject marks = new("Walks", services.Transform);
        marks.Add<OnTouchEffectsTriggerer>(goal =>
        {
            goal.touchComponents = [.. floors.Select(ground => ground.Get<TouchInputComponent>()!)];

            // What stands on the floor first, and the walls with it.
            goal.colliders = [.. floors.Skip(1).Append(floors[0]).SelectMany(ground => ground.GetAll<Collider>())];
            goal.particles = [Particles.Sparkle.Get<ParticleSystem>()!];
        });
        return marks;
    }

    /// <summary>Lets characters onto the spots of a piece of furniture; things, if nobody sits or lies there.</summary>
    /// <param name="whileThere">Whoever is there carries it: how it sits or lies follows from it. None for things.</param>
    public static ComposablePeggedActivity AddSeats(SceneObject furniture, Trait? whileThere = null, string spots = "Seat")
    {
        bool isForThings = whileThere == null;
        List<MonoSnapPeg> pegs = [];
        foreach (Transform spot in furniture.Transform.Children.Where(part => part.SceneObject.Name.StartsWith(spots, StringComparison.Ordinal)))
        {
            // Whoever sits there looks at the child.
            spot.LocalEulerAngles += new Vector3(0, 180, 0);
            pegs.Add(AddPeg(spot, whileThere));
        }

        if (pegs.Count == 0)
        {
            throw new ArgumentException($"'{furniture.Name}' has no spot '{spots}'. Add make.Spot(\"{spots}\", …) to its model.");
        }

        ComposablePeggedActivity activity = furniture.Add<ComposablePeggedActivity>(seats =>
        {
            seats.snapPegs = pegs;

            // One eats at the table, not beside it.
            seats.cannotHaveActivityTraits.AddRange([Traits.DragActivity, Traits.Meal]);

            // A brick is at home on its wall.
            seats.cannotHaveTraits.AddRange(isForThings ? [Traits.Brick, Traits.Humanoid, Traits.Animal] : [Traits.Brick, Traits.Thing, Traits.Vehicle]);

            // Who sits there can still cheer, throw and be frightened. Who sleeps is left in peace.
            seats.acceptSuggestions = whileThere != Traits.Sleeping;
        });
        if (!isForThings)
        {
            if (whileThere == Traits.Sleeping)
            {
                // And sleeps on.
                AddGreetings(furniture, [Traits.HoldingItem], Can.Do(Actions.WakeUp));
            }
            else
            {
                AddGreetings(furniture, Busy, Can.Wave, Can.Laugh, Can.Cheer, Can.Do(Emotions.Salute), Can.Do(Emotions.Amazed));
            }
        }

        return activity;
    }

    /// <summary>Lets a spot take one character, which looks where the spot does; a thing, if nobody sits or lies there.</summary>
    /// <param name="whileThere">Whoever is there carries it.</param>
    public static MonoSnapPeg AddPeg(Transform spot, Trait? whileThere)
    {
        bool isForThings = whileThere == null;

        // One comes from the front.
        Transform? front = isForThings ? null : new SceneObject("Front", spot, new Vector3(0, -spot.LocalPosition.Y, 0.9f)).Transform;

        // Three ways to mean a seat: to hold somebody's feet over it, to cover it with the body, and to point at it with the finger.
        float fingerAboveFeet = isForThings ? FingerAboveThing : FingerAboveFeet;
        SceneObject body = new("Body", spot, new Vector3(0, -fingerAboveFeet / 2, 0));
        SceneObject finger = new("Finger", spot, new Vector3(0, -fingerAboveFeet, 0));
        return spot.SceneObject.Add<MonoSnapPeg>(peg =>
        {
            (peg.peggedTrait, peg.overrideApproachPos) = (whileThere, front);
            peg.snapMagnets.AddRange([body.Transform, finger.Transform]);
        });
    }

    /// <summary>Others can neither be handed a thing that has this trait nor fetch it.</summary>
    public static void KeepForHeroes(this Scene scene, Trait kind)
    {
        foreach (DraggedActorPeggingOfferer offerer in scene.FindAll<DraggedActorPeggingOfferer>(includeInactive: true))
        {
            offerer.holdableActorCannotHaveTraits.Add(kind);
        }

        foreach (OnTapPickUpActorActivity fetching in scene.FindAll<OnTapPickUpActorActivity>(includeInactive: true))
        {
            fetching.actorsToPickupSource!.cantHaveTraits.Add(kind);
        }

        scene.Create("Into heroes' hands").Add<DraggedActorPeggingOfferer>(it =>
        {
            it.anchor = "hold";
            (it.holdingActorMustHaveTraits, it.holdableActorMustHaveTraits) = ([Traits.Hero], [kind]);
        });
    }

    private static void AddFalls(SceneObject services)
    {
        // Below it there is no time to show anything.
        const float high = 2.2f;
        SceneObject falls = new("Heroes' falls", services.Transform);
        falls.Add<HeightBasedFallStrategy>(byHeight => (byHeight.layerMask, byHeight.fallMappings) = (Ground,
        [
            new() { maxFallDistance = high, fallBehaviourDescriptor = Can.Fall },
            new() { minFallDistance = high, maxFallDistance = float.PositiveInfinity, fallBehaviourDescriptor = Can.FromHigh },
        ]));
        services.Add<FallActivity>(fall =>
        {
            (fall.layerMask, fall.obstacleLayerMask) = (Ground, Ground);
            fall.fallStrategies.Add(new() { trait = Traits.Hero, fallStrategyObject = falls });
        });
    }

    private static void AddDrag(SceneObject services, (Vector3 Center, Vector3 Size) front)
    {
        Container shared = services.Scene!.Container;
        SceneObject ground = new("Front", services.Transform) { Layer = Layers.IgnoreRays };
        services.Add<NewDragActivity>(drag =>
        {
            drag.zPlane = shared.Require<float>("dragZPlane");
            drag.optionalZPlaneProvider = (shared.Require<IDragZPlaneProvider>("dragZPlane") as Component)?.SceneObject;
            drag.simpleBehaviourDescriptors.AddRange(Flyers.WhileDragged);
            drag.floorCollider = ground.Add<BoxCollider>(box => (box.Center, box.Size) = front);
        });
    }

    private static void AddHands(SceneObject services)
    {
        services.Add<DraggedActorPeggingOfferer>(offerer =>
        {
            offerer.anchor = "hold";
            offerer.holdableActorCannotHaveTraits.Add(Traits.Humanoid);
        });
        SceneObject errands = new("Fetching", services.Transform);
        TraitBasedActorSource things = errands.Add<TraitBasedActorSource>(source =>
            (source.mustHaveTraits, source.mustHaveAnyTraits, source.cantHaveTraits) =
                ([Traits.Thing], [Traits.Idle, Traits.Served], [Traits.Pegged]));
        errands.Add<OnTapPickUpActorActivity>(fetch =>
            (fetch.actorsToPickupSource, fetch.stoppingDistance) = (things, 0.8f));
    }

    private static void AddMeals(SceneObject services)
    {
        SceneObject meals = new("Meals", services.Transform);
        TraitBasedActorSource holders = meals.Add<TraitBasedActorSource>(source => source.mustHaveTraits.Add(Traits.HoldingItem));

        // Who is let go in the air lands first.
        meals.Add<NewEatActivity>(eat => (eat.actorSourceComponent, eat.cannotHaveTraits) = (holders, [Traits.InAir]));
        NewDrinkActivity drinks = new SceneObject("Drinks", services.Transform).Add<NewDrinkActivity>(drink =>
            (drink.actorSource.targetObject, drink.holderActorForbiddenTraits) = (holders, [Traits.InAir]));

        // Who is left alone with something good in the hand doesn't wait for ever.
        services.Get<RandomActivityOffering>()!.activities.AddRange([meals, drinks.SceneObject]);
    }

    /// <summary>Lets those of an activity answer a tap, never twice in the same way.</summary>
    internal static void AddGreetings(SceneObject activity, List<Trait> busy, params ReadOnlySpan<BehaviourDescriptor> answers)
    {
        SceneObject greetings = new("Greetings", activity.Transform);
        List<NewTapBehavioursActivityComponent.BehaviourChance> chances = [];
        foreach (BehaviourDescriptor answer in answers)
        {
            chances.Add(new()
            {
                tapReaction = new SceneObject("Greeting",
                greetings.Transform).Add<BasicTapReaction>(reaction => reaction.behaviourDescriptor = answer)
            });
        }

        activity.Add<NewTapBehavioursActivityComponent>(taps =>
            (taps.mustNotHaveTraits, taps.randomTapReactionFallback) = (busy, chances));
    }
}

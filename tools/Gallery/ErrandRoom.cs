/*
 * Furnishes a touch room with everything its characters need to move about. TouchRoom.Open comes
 * first, as its floor and services carry the rest. AddWays makes the floor and a podium into
 * targets and says who goes there and how, and AddStrolls gives bored civilians errands of their
 * own. Strategies, filters and conditions are components on carrier objects, which are plugged
 * into one another by reference.
 */
using Bravonauts.Areas;
using Bravonauts.Navigation;
using Bravonauts.Quests;

namespace Gallery;

/// <summary>
/// A room where the heroes go wherever the child taps, also onto the podium, the others stroll about when they are bored,
/// and everybody hops when it is tapped.
/// </summary>
internal static class ErrandRoom
{
    public const string Name = "ErrandRoom";

    public static void Build(Scene scene)
    {
        (SceneObject services, SceneObject floor) = TouchRoom.Open(scene);
        TouchRoom.AddFriends(scene);
        AddWays(scene, floor);
        AddStrolls(scene);
        services.Add<NewTapBehavioursActivityComponent>(taps => taps.randomTapReactionFallback =
        [
            new() { tapReaction = scene.Carrier<SmokeBombTapReaction>(hop => hop.behaviourDescriptor = Can.JumpTo).Get<TapReactionStrategy>() },
        ]);
    }

    private static void AddWays(Scene scene, SceneObject floor)
    {
        // Relies on TouchRoom having given the floor its collider and its touch input.
        floor.Add<RegisterableNavSurfaceData>(it =>
            (it.colliders, it.touchInputComponent) = ([floor.Get<Collider>()!], floor.Get<TouchInputComponent>()));
        // The podium is 0.6 high and its middle lies at 0.3, so it stands on the floor's height.
        // The boxes below are placed from that middle, where its top is at 0.3.
        SceneObject podium = Toy.Make(floor.Transform, Shapes.Box(new Vector3(2.6f, 0.6f, 1.9f), 0.04f), Toy.Green,
            new Vector3(-2.2f, 0.3f, 2.8f), "Podium").SceneObject;
        podium.Add<BoxCollider>(box => box.Size = new Vector3(2.6f, 0.6f, 1.9f));
        TouchInputComponent podiumTouch = podium.Add<TouchInputComponent>();
        // Triggers on a layer that rays ignore, so these boxes neither block anybody nor catch the
        // taps meant for the podium.
        BoxCollider Box(string name, Vector3 center, Vector3 size) => new SceneObject(name, podium.Transform) { Layer = Layers.IgnoreRays }
            .Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (center, size, true));
        // Reaches from 0.2 to 1.6 above the podium's middle, so it begins a little below the top
        // and also holds the feet of whoever stands there.
        podium.Add<MonoArea>(area => area.areaCollider = Box("Above", new Vector3(0, 0.9f, 0), new Vector3(2.6f, 1.4f, 1.9f)));
        // A thin sheet right on the top, from 0.3 to 0.32. It ends 0.6 before each edge, so that
        // nobody lands on the brink.
        podium.Add<RegisterableLedgeAreaNavData>(it =>
            (it.landingAreas, it.touchInputComponent) = ([Box("Landing", new Vector3(0, 0.31f, 0), new Vector3(1.4f, 0.02f, 0.7f))], podiumTouch));

        scene.Create("Ways").Add<ComposableNavigationActivity>(ways =>
        {
            ways.navigationTargetSourceObject = scene.Carrier<MultiNavigationTargetSource>(all => all.navigationTargetSourceObjects =
            [
                scene.Carrier<Bravonauts.Navigation.FloorNavigationTargetSource>(),
                scene.Carrier<LedgeNavigationTargetSource>(ledges => ledges.layerMask = 1 << Layers.Default),
            ]);
            // Only heroes can be sent, and none that is being dragged or is in the air.
            ways.actorsToCastStrategyObject = scene.Carrier<ClosestMinDistanceAwayActorsToCastStrategy>(who =>
            {
                who.minDistance = 0.5f;
                who.actorFilterObject = scene.Carrier<TraitBasedActorFilter>(it =>
                    (it.mustHaveAll, it.cannotHaveAny) = ([Traits.Hero], [Traits.Dragged, Traits.InAir]));
            });
            // A jump is taken where the condition on the areas of actor and target holds. For
            // every other errand the fallback below walks.
            ways.navigationStrategyMappings =
            [
                new()
                {
                    conditionObject = scene.Carrier<ActorAndTargetInAreaNavigationCondition>(it =>
                        (it.mustShareArea, it.validIfBothAreasAreNull) = (false, true)),
                    navigationStrategyObject = scene.Carrier<JumpToNavigationStrategy>(),
                },
            ];
            ways.fallbackNavigationStrategyObject = scene.Carrier<GoToNavigationStrategy>(walk => walk.allowCasting = true);
        });
    }

    private static void AddStrolls(Scene scene)
    {
        // Half the thickness of the rug, so it lies on the floor and does not sink in.
        Transform rug = scene.Create("Rug", new Vector3(0, 0.01f, 1.2f)).Transform;
        Toy.Make(rug, Shapes.Box(new Vector3(2.4f, 0.02f, 1.2f), 0.01f), Toy.Blue, Vector3.Zero);
        // The source yields those with both traits, so heroes without them are left to the child's
        // taps.
        SceneObject bored = scene.SourceOf(Traits.Civilian, Traits.Bored);
        scene.Create("Strolls").Add<CivilianQuestDirector>(director =>
        {
            director.actorSourceComponent = bored.Get<TraitBasedActorSource>();
            director.Quests =
            [
                Stroll(new Vector3(-3.5f, 0, 0)),
                Stroll(new Vector3(3.5f, 0, -0.6f)),
                Stroll(rug.Position),
                new WeightedQuest { quest = scene.Carrier<DoNothingQuest>(rest => rest.randomTime.value = 3).Transform, weight = 0.5f },
            ];
        });

        // Each errand gets an object of its own that is both the target and the carrier of the
        // quest. The offset keeps strollers from all heading for the very same point.
        WeightedQuest Stroll(Vector3 place)
        {
            Transform target = scene.Create("Place", place).Transform;
            return new WeightedQuest { quest = target.SceneObject.Add<GoToQuest>(it => (it.target, it.randomOffsetRadius) = (target, 0.6f)) };
        }
    }
}

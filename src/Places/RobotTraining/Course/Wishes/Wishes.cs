using Bravonauts.Activities;
using Bravonauts.Areas;
using Bravonauts.Emotes;
using Bravonauts.Flights;
using Bravonauts.Hands;
using Bravonauts.Navigation;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Who wishes for what on the course, and how a hero gets it there.</summary>
internal static class Wishes
{
    private const float FieldRadius = 0.85f;

    private static readonly Model Field = new("Force field", make =>
    {
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Finish = Finish.Glass;
        make.Ball(FieldRadius, default, Bright.White);
        make.Finish = Finish.Glowing;
        make.Tube([.. Rings.Upright(FieldRadius + 0.03f, 26)], 0.035f, Color.FromHex("9CF4D8"), steps: 2);
    });

    private static readonly (Figure Who, Model Wish)[] All =
    [
        (People.Pip, Food.Cupcake), (People.Tilla, Toys.StarBall), (People.Momo, PrizeLooks.Frog), (People.Gardener, Toys.OrangeYarn),
        (People.Baker, PrizeLooks.Robot),
    ];

    /// <summary>All who may stand on a course, with pictures of what they think of.</summary>
    public static List<MissionGiverObjectiveMapping> Make(Scene scene)
    {
        SimpleSpriteEmote bubble = ThoughtBubble.Make<SimpleSpriteEmote>();
        Sprite[] pictures = PictureStudio.Take(scene, "Wishes", [.. All.Select(static entry => Shoot(entry.Wish))]);
        return [.. All.Select((entry, i) => new MissionGiverObjectiveMapping
        {
            missionGiverPrefab = MakeWisher(entry.Who),

            // Nobody eats it on the way.
            objectiveActorPrefab = Thing.Make(entry.Wish).Get<MonoActor>(),
            emoteFactory = new SimpleSpriteEmoteFactory { Name = entry.Wish.Name, emotePrefab = bubble, emoteSprite = pictures[i] },
        })];
    }

    public static SceneObject MakeField()
    {
        SceneObject field = Field.Make();

        // It belongs to what is inside, and so does a touch on it.
        new SceneObject("Touch box", field.Transform) { Layer = Layers.Named("Touch") }
            .Add<SphereCollider>(ball => (ball.Radius, ball.IsTrigger) = (FieldRadius, true));

        // Or it would look as if it popped at the first touch.
        field.Add<SpringsBack>();
        return field;
    }

    /// <summary>Deep enough for whoever swings past before it.</summary>
    public static MonoArea MakeArea()
    {
        SceneObject around = new("Around a wish") { Layer = Layers.IgnoreRays };
        return around.Add<MonoArea>(it =>
        {
            it.areaCollider = around.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(2.2f, 2.2f, 7), true));
            it.additonalAnchorsToCheck = ["drag", "hold"];
        });
    }

    /// <summary>How a hero gets to a wish, each in its own way, and with it to whoever wishes.</summary>
    public static void AddWays(Scene scene)
    {
        scene.Create("Ways to wishes").Add<FetchesWishes>(it =>
            it.ways = it.SceneObject.Add<NavigationStrategySelector>(way =>
            {
                way.navigationStrategyMappings.Add(new NavigationStrategyToConditionMapping
                {
                    conditionObject = scene.Carrier<PassesActorFilterNavigationCondition>(who =>
                        who.actorFilterObject = scene.FilterFor(Traits.LineSlinger)),
                    navigationStrategyObject = scene.Carrier<WebSwingNavigationStrategy>(),
                });
                way.fallbackNavigationStrategyObject = scene.Carrier<SuperLeapNavigationStrategy>(leaps =>
                    (leaps.superLeapBehaviourDescriptor, leaps.endedBehaviourEmission) = (Can.Do("SuperLeap"), Moments.Impact));
            }));

        // Near the plane in which one flies, and above all that can be touched behind it.
        SceneObject sky = FlyingSky.AddFreeTo(scene, new Vector3(9, 7.6f, 2.6f), new Vector2(46, 6));
        BoundedFlyingActivityAction flying = sky.Get<BoundedFlyingActivityAction>()!;

        // Also the ground: who is led down stays above it.
        flying.touchInputLayers |= Layers.Mask("Actors", "Touch", "Default");

        // Those in the booth first have to be chosen.
        sky.Get<TraitBasedActorFilter>()!.cannotHaveAny.Add(Traits.Waiting);
        sky.Add<FlyingActivityObjectiveDetectorAdder>(it => it.boundedFlyingActivityAction = flying);

        // Who brings a wish may fly with it.
        sky.Get<ComposableActivity>()!.allowPersistence = true;

        scene.Create("Ways to their owners").Add<BringsWishes>();
    }

    private static MonoActor MakeWisher(Figure figure)
    {
        SceneObject wisher = CastFigure.Make(figure with { Traits = [.. figure.Traits, Traits.Resident] });
        wisher.Add<EmoteComponent>();
        return wisher.Get<MonoActor>()!;
    }

    private static PictureStudio.Shot Shoot(Model wish)
    {
        Bounds bounds = wish.Bounds;
        return new PictureStudio.Shot(wish.Make(), bounds.Center.XY(), MathF.Max(bounds.Size.X, bounds.Size.Y) * 1.1f);
    }
}

/*
 * Sets up a small brick wall with buds that can be built on it and watered. AddTo makes the wall
 * first, because the starting bricks and the watering activity both work on that same wall. Make
 * supplies the two bud kinds: a brick with a closed bud as the template, and a separate flower
 * hung into it, which the bloom component receives.
 */
using Bravonauts.BrickBuilding;
using Bravonauts.Sounds;

namespace Bravonauts.Places.SpaceStation;

/// <summary>Buds on bricks, to build with. They open when somebody waters them.</summary>
internal static class FlowerBricks
{
    private const float Height = 0.82f;

    /// <summary>How far back they stand: nearer to the child than the beds, and to one side, so that the can knows which is meant.</summary>
    public const float Depth = 2.2f;

    private static readonly Vector3 Middle = new(-22.4f, 0, Depth);

    public static void AddTo(StationPlan plan)
    {
        Scene scene = plan.Scene;
        BuildYourOwnController wall = BrickWall.AddTo<BuildYourOwnController>(scene, plan.Services, Middle, plates: 1, StationLook.Leaf);
        BrickKind[] buds = [Make("Pink bud", Bright.Pink, petals: 5), Make("Sun bud", StationLook.Sunshine, petals: 9)];
        scene.Create("Buds").Add<FirstBricks>(it =>
        {
            it.wall = wall;
            it.built = [(BrickShapes.Two, StationLook.Coral, new Cell(0, 0)), (buds[0], Color.White, new Cell(0, 2)),
                (buds[1], Color.White, new Cell(2, 0)), (BrickShapes.Two, StationLook.Sunshine, new Cell(5, 0)),
                (BrickShapes.One, StationLook.Coral, new Cell(5, 2))];
        });
        scene.Create("Watering buds").Add<WaterWaterableOnTapActivity>(it =>
        {
            (it.buildYourOwnController, it.wateringCanTrait) = (wall, StationTraits.WateringCan);
            it.watererActorFilterObject = it.watererOnTapActorFilterObject = scene.FilterFor(Traits.Hero);
        });
    }

    private static BrickKind Make(string name, Color color, int petals)
    {
        BrickKind kind = new(name, ["..", "##", "##", "##", "TT"], make =>
        {
            make.Brick(2, BrickKind.Depth, 2, default, Color.White);
            make.Rod(new Vector3(0, 0.45f, 0), new Vector3(0, Height, 0), 0.05f, StationLook.Leaf);
            make.Ball(new Vector3(0.13f, 0.17f, 0.13f), new Vector3(0, Height, 0), color);
            make.Ball(new Vector3(0.14f, 0.08f, 0.14f), new Vector3(0, Height - 0.1f, 0), StationLook.Leaf);
        });
        Model bloom = new($"{name}'s flower", make =>
        {
            make.IsOffGround = true;
            // Petal i stands at i / petals of a turn from the top and is rotated by the same
            // angle, so that its long side points outwards. The second of 5 petals is at 72
            // degrees, about (0.23, 0.07) from the middle.
            for (int i = 0; i < petals; i++)
            {
                (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / petals);
                make.Ball(new Vector3(0.1f, 0.15f, 0.04f), new Vector3(sine, cosine, 0) * 0.24f, color, new Vector3(0, 0, -360f * i / petals));
            }

            // The bud with 9 petals gets the dark middle, which stands out from its sunshine
            // petals; the one with 5 gets the sunshine middle.
            make.Ball(new Vector3(0.13f, 0.13f, 0.08f), new Vector3(0, 0, -0.03f), petals > 6 ? Bright.Chocolate : StationLook.Sunshine);
        });
        SceneObject brick = kind.Template;
        // The part is looked up by the name given to the kind, so the two must stay equal. The
        // flower sits at the tip of the stalk, in front of the closed bud.
        SceneObject flower = bloom.Make(brick.Find(name)!.Transform, new Vector3(0, Height, -0.13f));
        brick.Add<WaterableSpriteBloom>(it =>
            (it.bloomObject, it.onBloomParticles, it.onBloomSoundData) =
                (flower, SpaceEffects.Sparkles, new SoundData("sfx_babs_plant_grows")));
        return kind;
    }
}

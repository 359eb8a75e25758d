/*
 * Assembles the robot under one transform: a BotBuilder with four slots, then a sound and a
 * particle controller for them. Slot turns each model of a slot into a template through Template,
 * which adds touch and attach points. The builder must be filled before the two controllers are
 * added, since both take their slot ids from builder.prefabMappers.
 */
using Bravonauts.Sounds;

namespace Bravonauts.Places.RobotTraining;

/// <summary>The robot on its turntable, with all that fits into its slots.</summary>
internal static class BotParts
{
    private const string Boots = "boots";
    private const string Arms = "arms";
    private const string Head = "head";

    public static BotBuilder AddTo(Scene scene, Transform robot)
    {
        SceneObject parent = scene.Create("Robot", robot);
        SceneObject ground = scene.Create("Ground", robot);
        BotBuilder builder = robot.SceneObject.Add<BotBuilder>(it =>
        {
            (it.botParent, it.groundRoot) = (parent.Transform, ground.Transform);
            it.prefabMappers =
            [
                Slot(Boots, "", BotLooks.Boots),
                Slot(BotBuilder.Body, Boots, BotLooks.Bodies),
                Slot(Arms, BotBuilder.Body, BotLooks.Arms),
                Slot(Head, Arms, BotLooks.Heads),
            ];
            // Index 1 below is the body's slot in the list above, so its place there and this
            // index must change together.
            for (int i = 0; i < BotLooks.Bodies.Length; i++)
            {
                BapProjectileData load = BotProjectiles.All[i].Make();
                it.prefabMappers[1].prefabs[i].SceneObject.Add<VTDTBotBodyProjectileData>(body => body.projectileData = load);
            }
        });
        robot.SceneObject.Add<BotBuilderAudioController>(it =>
            (it.builder, it.mapper) =
                (builder, [.. builder.prefabMappers.Select(static slot =>
                    new AudioPartMapper { partId = slot.partId, soundData = new SoundData("sfx_vtdt_part") })]));
        robot.SceneObject.Add<BotBuilderVFXController>(it =>
        {
            (it.builder, it.springs) = (builder, parent.Transform);
            // One effect per slot, at heights 0.6, 1.9, 3.2 and 4.5, which is about where legs,
            // body, arms and head end up.
            it.mapper = [.. builder.prefabMappers.Select((slot, i) =>
                new VFXPartMapper { partId = slot.partId, particleSystems = [Sparks(robot.SceneObject, 0.6f + i * 1.3f)] })];
        });
        return builder;
    }

    private static ParticleSystem Sparks(SceneObject robot, float height) => robot.AddParticles("Sparks", new Vector3(0, height, -1), sparks =>
    {
        ParticleSystem star = Particles.Stars.Get<ParticleSystem>()!;
        sparks.SharedMaterial = star.SharedMaterial;
        sparks.solid = star.solid;
        sparks.facesViewer = true;
        // Without a loop, each Play gives a single burst of eight sparks and then ends.
        sparks.loops = false;
        (sparks.duration, sparks.bursts, sparks.towards) = (0.1f, [new ParticleBurst(8)], Vector3.UnitY);
        sparks.lifetime = (0.4f, 0.7f);
        sparks.speed = (2, 4);
        sparks.size = (0.14f, 0.26f);
        sparks.spread = (40, 100);
        sparks.radius = (0.4f, 0.9f);
        sparks.startColors = new Gradient(RobotLook.Yellow, RobotLook.Orange);
    });

    private static PrefabTraitMapper Slot(string id, string below, Model[] looks) =>
        new() { partId = id, attachToPartId = below, prefabs = [.. looks.Select(Template)] };

    private static BotBuildingPart Template(Model look)
    {
        SceneObject part = look.Make();

        // Before the touch hides it.
        part.Add<HeardWhenTouched>();
        TouchInputComponent touch = part.AddTouchBox(look.Bounds.Center, look.Bounds.Size);
        return part.Add<BotBuildingPart>(it =>
        {
            it.inputComponent = touch;
            // Takes each child for a spot under its own name, apart from the touch box, which is a
            // child too by now. These names are what GetAttachPoint looks for, so a renamed spot
            // is no longer found.
            it.attachPoints = [.. part.Transform.Children.Where(static spot => spot.SceneObject.Name != "Touch box")
                .Select(static spot => new AttachPointMapper { id = spot.SceneObject.Name, attachPoint = spot })];
        });
    }
}

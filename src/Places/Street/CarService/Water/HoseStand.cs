/*
 * Builds the hose stand in a scene and wires up what its water needs. AddTo first sets up the
 * stand, the hose tool and its line, then the puddles, since the squirter needs them to spawn
 * into, and last the canvas, which takes the finished squirter. AddSquirter puts the nozzle with
 * its two sound loops on the hose.
 */
using Bravonauts.Content;

namespace Bravonauts.Places.Street;

/// <summary>The hose in its stand, and all that makes its water.</summary>
internal static class HoseStand
{
    /// <summary>
    /// The gun's model, the tool and the nozzle all take this length, so the water keeps leaving at
    /// the tip when it changes.
    /// </summary>
    private const float Barrel = 0.5f;

    private static readonly Model Stand = ToolStand.Make("Hose stand", Bright.Sky, Bright.White, static top =>
        top.Turned([new(0, 0), new(0.2f, 0.06f), new(0.25f, 0.24f), new(0.13f, 0.5f), new(0, 0.72f)], new Vector3(0, -0.02f, 0),
            Color.FromHex("A8E2F8"), round: 0.05f));

    private static readonly Model Gun = new("Water hose", make =>
    {
        make.Rod(new Vector3(0, 0.06f, 0.02f), new Vector3(0, ToolStand.BarrelHeight, 0), 0.08f, Bright.Cherry);
        make.Rod(new Vector3(0, ToolStand.BarrelHeight, 0.1f), new Vector3(0, ToolStand.BarrelHeight, -0.3f), 0.1f, Bright.Cherry);
        make.Rod(new Vector3(0, ToolStand.BarrelHeight, -0.26f), new Vector3(0, ToolStand.BarrelHeight, -Barrel), 0.07f, Bright.Sun, 0.12f);
    });

    public static WaterHose AddTo(Scene scene, Vector3 place)
    {
        SceneObject stand = Stand.AddTo(scene, place);
        WaterHose hose = ToolStand.AddTool<WaterHose>(scene, stand, Gun, Barrel);
        hose.hoseLine = ToolStand.AddHose(scene, stand, hose.SceneObject, Bright.Leaf, 0.13f);
        hose.hoseLine.flowColor = Bright.Lime;
        PuddleSpawner puddles = scene.Create("Puddles").Add<PuddleSpawner>(it =>
        {
            it.particleScale = 0.7f;
            it.color = Color.FromHex("A6D8EE");
            it.edgeColor = Color.FromHex("D9F1FA");
            it.sortingOrder = -1;
        });
        hose.squirter = AddSquirter(hose.SceneObject, puddles);
        scene.Create("Water").Add<WaterCanvas>(it => it.Author(scene, hose.squirter, hose.squirter.Transform));
        return hose;
    }

    private static WaterSquirter AddSquirter(SceneObject hose, PuddleSpawner puddles)
    {
        // As a child of the hose the nozzle turns with it, and drops leave along its forward axis.
        var nozzle = new SceneObject("Nozzle", hose.Transform,
            new Vector3(0, ToolStand.BarrelHeight, Barrel))
        { Layer = Layers.Named(WaterCanvas.Layer) };
        // WaterSquirter reads the drop sizes and the splash source in OnWake, so both must be set
        // before it wakes.
        return nozzle.Add<WaterSquirter>(it =>
        {
            (it.puddleSpawner, it.particleSizeMinMax) = (puddles, new Vector2(0.2f, 0.34f));
            // Takes the Touch layer out of the default mask, so drops fly through colliders on
            // that layer.
            it.hitMask = Layers.DefaultMask & ~Layers.Mask("Touch");
            (it.loopAudioSource_Spray, it.loopAudioSource_Splash) = (Loop("spray_loop", 0.3f), Loop("patter_loop", 0));
        });

        AudioSource Loop(string clip, float volume) => nozzle.Add<AudioSource>(it =>
        {
            (it.clip, it.loop) = (GameSounds.ClipIn("Places/Street/CarService", clip), true);
            it.Volume = volume;
        });
    }
}

/*
 * Sets up two linked teleporter pads and the activity that works them. AddTo builds both pads
 * through AddPad, which gives back a Teleporter holding the touch component, the peg, the area
 * around the pad and the beam. Shape supplies the model and the spot "Spot" on which the peg is
 * put. The glow is only attached to the pad, while the beam is handed on in the Teleporter.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Rides;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>Two pads, "TeleporterA" and "TeleporterB". Whoever gets onto one vanishes in light and comes out of the other.</summary>
public static class Teleporters
{
    /// <summary>Whoever is so near, to either side and to the child, can be called onto a pad.</summary>
    private const float Reach = 2.6f;

    public static TeleporterActivity AddTo(Scene scene, Standing placeA, Standing placeB, RideColors colors) =>
        scene.Create("Teleporters").Add<TeleporterActivity>(it =>
        {
            it.linkedTeleporterCollection.Add(new LinkedTeleporters
            {
                teleporterA = AddPad(scene, "TeleporterA", placeA, colors.Frame, colors.Trim),
                teleporterB = AddPad(scene, "TeleporterB", placeB, colors.Frame, colors.Trim),
            });
            // No traits are set on this filter, whereas the one for clicks asks for a humanoid
            // that is idle.
            it.initialActorFilterObject = scene.Carrier<TraitBasedActorFilter>();
            it.onClickActorFilterObject = scene.FilterFor(Traits.Humanoid, Traits.Idle);
        });

    /// <summary>
    /// Touch box, peg and room have to be in place before the Teleporter is put together at the
    /// end, because it fetches or takes them there.
    /// </summary>
    private static Teleporter AddPad(Scene scene, string name, Standing place, Color color, Color light)
    {
        SceneObject pad = Shape(color, light).AddTo(scene, place);
        // Both pads come from a model named "Teleporter", so the name is what tells them apart in
        // the scene.
        pad.Name = name;
        // Belongs to the pad and moves with it. On its layer the large box does not catch rays
        // meant for the pad or for whoever stands inside.
        SceneObject room = new("Room around it", pad.Transform, new Vector3(0, 1.5f, 0)) { Layer = Layers.IgnoreRays };
        // Reaches 2.6 to either side and 3.6 to front and back. With its middle at 1.5 it spans
        // heights from -0.5 to 3.5, so feet at ground level are well inside.
        BoxCollider box = room.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (new Vector3(2 * Reach, 4, 2 * Reach + 2), true));
        Transform spot = pad.Find("Spot")!.Transform;
        spot.LocalEulerAngles = new Vector3(0, 180, 0);

        // Whoever hangs from a finger has its feet below it: grown-ups far, children and animals less.
        SceneObject body = new("Body", pad.Transform, new Vector3(0, -0.6f, 0));
        SceneObject finger = new("Finger", pad.Transform, new Vector3(0, -1.2f, 0));
        // Sits on the spot, 0.18 above the pad's origin, and so shares its half turn. The magnets
        // hang from the pad itself: "Body" is 0.78 below the peg and "Finger" 1.38.
        MonoSnapPeg peg = spot.SceneObject.Add<MonoSnapPeg>(it => (it.pegType, it.normalizedSnapDistance) = (PegTypes.Seat, 0.1f));
        peg.snapMagnets.AddRange([body.Transform, finger.Transform]);
        AddGlow(pad, light);
        pad.AddTouchBox(new Vector3(0, 0.4f, 0), new Vector3(2.2f, 0.9f, 2));
        pad.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_boing_small", new Vector3(0.08f, -0.3f, 0.08f)));
        return new Teleporter
        {
            touchInputComponent = pad.Get<TouchInputComponent>(),
            snapPeg = peg,
            entranceArea = room.Add<MonoArea>(area => area.areaCollider = box),
            teleportParticles = AddBeam(pad, light),
        };
    }

    /// <summary>Says from afar that something can happen here.</summary>
    private static void AddGlow(SceneObject pad, Color light) => pad.AddParticles("Glow", new Vector3(0, 0.2f, 0), it =>
    {
        // Five a second, living 1 to 1.8 seconds, leave some five to nine twinkles in the air at a
        // time.
        it.SharedMaterial = EffectPictures.Twinkle;
        (it.playsOnEnable, it.ratePerSecond, it.towards) = (true, 5, Vector3.UnitY);
        (it.area, it.spread, it.speed) = (new Vector3(1.3f, 0, 1.3f), (0, 5), (0.4f, 0.8f));
        (it.lifetime, it.size) = ((1, 1.8f), (0.12f, 0.26f));
        (it.startColors, it.sizeOverLife) = (new Gradient(Color.White, light), Curve.Through((0, 0), (0.3f, 1), (1, 0)));
    });

    private static ParticleSystem AddBeam(SceneObject pad, Color light)
    {
        ParticleSystem beam = pad.AddParticles("Beam", new Vector3(0, 0.2f, 0), it =>
        {
            it.SharedMaterial = EffectPictures.Soft;
            // One run of 0.7 seconds at 110 a second makes about 77 particles, which stays below
            // the maximum of 120. Raise rate or duration much further and the maximum cuts the
            // beam short.
            it.loops = false;
            it.duration = 0.7f;
            it.ratePerSecond = 110;
            it.towards = Vector3.UnitY;
            it.maximum = 120;
            (it.area, it.spread, it.speed) = (new Vector3(1.1f, 0, 1.1f), (0, 3), (2.5f, 5));
            (it.lifetime, it.size, it.streak) = ((0.4f, 0.7f), (0.1f, 0.2f), 0.14f);
            it.startColors = new Gradient(Color.White, light);
            // Full until 0.6 of the lifetime, then fading, so that particles do not vanish at
            // once.
            it.colorOverLife = new Gradient((0, Color.White), (0.6f, Color.White), (1, Color.White.WithAlpha(0)));
        });
        // A child of the beam's object. Only the beam is returned, so callers reach the rings
        // through it.
        beam.SceneObject.AddParticles("Rings", default, it =>
        {
            it.SharedMaterial = EffectPictures.Ring;
            (it.loops, it.duration, it.towards) = (false, 0.7f, Vector3.UnitY);
            // Three single rings, 0.2 seconds apart. The last starts at 0.4 and lives 0.7, so the
            // effect is over after about 1.1 seconds, having risen some 1.7 units.
            it.bursts = [new ParticleBurst(1), new ParticleBurst(1, At: 0.2f), new ParticleBurst(1, At: 0.4f)];
            it.spread = 0;
            it.speed = 2.4f;
            it.lifetime = 0.7f;
            it.size = 1.5f;
            (it.startColors, it.sizeOverLife) = (new Gradient((0, light)), Curve.Through((0, 0.4f), (0.4f, 1), (1, 0)));
        });
        return beam;
    }

    private static Model Shape(Color color, Color light) => new("Teleporter", make =>
    {
        make.Turned([new(0, 0), new(1, 0), new(0.9f, 0.16f), new(0, 0.16f)], default, color, round: 0.05f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Tube([new(side * 0.8f, 0.05f, 0.35f), new(side * 1.15f, 0.7f, 0.45f), new(side * 1.05f, 1.4f, 0.45f),
                new(side * 0.75f, 1.9f, 0.4f)], 0.11f, color, 0.06f);
        }

        // The finish holds for what is made after it: disc and horns stay plain, while the balls,
        // the ring and the middle glow. Keep new plain pieces above this line.
        make.Finish = Finish.Glowing;
        make.Ball(0.15f, new Vector3(-0.72f, 1.97f, 0.4f), light);
        make.Ball(0.15f, new Vector3(0.72f, 1.97f, 0.4f), light);
        // Its middle lies at 0.165, just over the disc's top at 0.16, so about half of it shows.
        make.Tube(Rings.Level(0.78f, 0.165f, 24), 0.06f, light, steps: 1);
        make.Can(0.34f, 0.03f, new Vector3(0, 0.155f, 0), light, round: 0.01f);
        // AddPad looks this up by name without a check.
        make.Spot("Spot", new Vector3(0, 0.18f, 0));
    });
}

using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Effects;
using Bravonauts.Handling;
using Bravonauts.Quests;
using Bravonauts.Rides;
using Bravonauts.SceneServices;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A see-through pipe that sucks in whoever comes near one of its mouths and lets it pop out of the other. It runs softly through
/// the points given, of which the first and the last are its mouths. Let these look to where there is room to land.
/// </summary>
public static class Pipe
{
    /// <summary>How small friends are inside, so that they fit round the bends.</summary>
    private const float SizeInside = 0.55f;

    /// <summary>A finger that holds somebody over a mouth has its feet far below, and nearer to the child.</summary>
    private static readonly Vector3 RoomBeforeMouth = new(3.4f, 3.2f, 4);

    public static VivadPipeActivity AddTo(Scene scene, RideColors colors, params ReadOnlySpan<Vector3> points)
    {
        Vector3[] way = PipeShapes.Smooth(points);
        Vector3[] back = [.. way.Reverse()];
        SceneObject pipe = PipeShapes.Tube(way, colors.Trim).AddTo(scene, default);
        return pipe.Add<VivadPipeActivity>(it =>
        {
            it.pathNodes.Add(pipe.Add<VivadPipeNode>(node => node.pathPoints = [.. way.Select(place => Spot(pipe, "Point", place))]));
            it.pipeEntranceDatas = [AddMouth(pipe, PipeEnd.A, way, colors.Frame), AddMouth(pipe, PipeEnd.B, back, colors.Frame)];
            it.exitMappings = [HopOut(pipe, PipeEnd.A, way), HopOut(pipe, PipeEnd.B, back)];

            // Things like it in there, too. A brick may have clicked in before the mouth, and stays where it is.
            it.actorDraggedInAreaActorFilterObject = scene.Carrier<TraitBasedActorFilter>(who => who.cannotHaveAny.Add(Traits.Brick));
            it.entranceTappedActorFilterObject = scene.FilterFor(Traits.Humanoid, Traits.Idle);
            (it.sizeInside, it.travellingTrait, it.entranceParticles) = (SizeInside, Traits.Swinging, Particles.Stars.Get<ParticleSystem>());
        });
    }

    /// <param name="way">From this mouth into the pipe.</param>
    private static PipeEntranceData AddMouth(SceneObject pipe, PipeEnd end, Vector3[] way, Color color)
    {
        Vector3 outwards = (way[0] - way[1]).Normalized();
        SceneObject half = new($"Half {end}", pipe.Transform, way[0]);
        half.Transform.LocalRotation = Rotations.FromTo(Vector3.UnitY, outwards);
        SceneObject mouth = PipeShapes.Mouth(color).Make(half.Transform);
        mouth.Name = $"Mouth {end}";
        ParticleSystem air = mouth.AddParticles("Air", default, it =>
        {
            it.SharedMaterial = EffectPictures.Soft;
            it.loops = false;
            it.duration = 0.6f;
            it.ratePerSecond = 45;
            it.towards = Vector3.UnitY;
            (it.spread, it.radius, it.speed) = ((0, 55), (1.6f, 2.6f), (-3, -2));
            (it.lifetime, it.size, it.streak) = ((0.4f, 0.6f), (0.06f, 0.12f), 0.08f);
            it.startColors = new Gradient(Color.White, Color.Lerp(color, Color.White, 0.6f));
        });
        SceneObject room = new("Room before it", pipe.Transform, way[0] + new Vector3(0, -0.9f, -1)) { Layer = Layers.IgnoreRays };
        BoxCollider box = room.Add<BoxCollider>(it => (it.Size, it.IsTrigger) = (RoomBeforeMouth, true));

        half.AddTouchBox(new Vector3(0, -0.4f, 0), new Vector3(2, 1.2f, 2));
        foreach (Vector3 place in way.Take(way.Length / 2).Where((_, i) => i % 4 == 0))
        {
            half.AddTouchBox(half.Transform.ToLocalPoint(place), new Vector3(1.3f));
        }

        half.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_boing_small", new Vector3(0.12f, -0.12f, 0.12f)));
        return new PipeEntranceData
        {
            pipeEnd = end,
            touchInputComponent = half.Get<TouchInputComponent>(),
            releasedDragArea = room.Add<MonoArea>(area => area.areaCollider = box),
            entranceInhaleParticles = air,
            particleForceField = air.SceneObject.Add<ParticleForceField>(field => (field.particles, field.Enabled) = (air, false)),
        };
    }

    private static PipeExitMapping HopOut(SceneObject pipe, PipeEnd end, Vector3[] way)
    {
        Vector3 outwards = ((way[0] - way[1]) with { Y = 0 }).Normalized();
        Transform landing = Spot(pipe, "Landing", way[0] + outwards * 1.3f - Vector3.UnitZ);
        landing.SceneObject.Add<StandsOnGround>();
        landing.SceneObject.Add<JumpToQuest>(quest => (quest.target, quest.jumpTo) = (landing, Can.JumpTo));
        return new PipeExitMapping { pipeEnd = end, exitQuestObject = landing.SceneObject };
    }

    private static Transform Spot(SceneObject pipe, string name, Vector3 place) => new SceneObject(name, pipe.Transform, place).Transform;
}

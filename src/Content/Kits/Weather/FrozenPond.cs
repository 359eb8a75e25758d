/*
 * Lays out a rink, glides stones over it and sets two snowmen behind its far edge. AddTo makes one
 * trigger box the size of the ice and gives it to all stones as their bounds. On each stone
 * GlidesWithFinger turns touches into velocities, and IcePhysicsBody next to it moves within the
 * bounds. A stone that comes to the far edge meets the trigger before a snowman, which is handed
 * to BreakableSnowBuildup together with the burst of snow and the times for growing.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Sets;
using Bravonauts.Handling;
using Bravonauts.Weather;
using quillory.bulkavalorix.hockey;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>Ice with stones that glide wherever a finger pushes them. They bowl over the snowmen behind it, who soon grow anew.</summary>
public static class FrozenPond
{
    private const float StoneHeight = 0.03f;

    private static readonly Vector3 Ice = new(6.4f, 0.1f, 2.6f);

    /// <summary>Takes some nine units.</summary>
    public static void AddTo(Scene scene, Standing place, params ReadOnlySpan<Color> stones)
    {
        SceneObject pond = WinterThings.IceRink.AddTo(scene, place);
        SceneObject rink = new("Rink", pond.Transform) { Layer = Layers.IgnoreRays };
        BoxCollider bounds = rink.Add<BoxCollider>(box => (box.Size, box.IsTrigger) = (Ice, true));
        for (int i = 0; i < stones.Length; i++)
        {
            // Puts the stones 1.5 apart around the middle, in turns nearer and farther: three are
            // at -1.5, 0 and 1.5 with depths -0.4, 0.4 and -0.4. The ice ends 3.2 to each side, so
            // five stones, out to 3, are the most that start on it.
            AddStone(scene, place with { At = place.Beside((i - (stones.Length - 1) / 2f) * 1.5f, StoneHeight, i % 2 * 0.8f - 0.4f) },
                stones[i], bounds);
        }

        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            AddSnowman(pond, side);
        }
    }

    private static void AddStone(Scene scene, Standing place, Color color, Collider bounds)
    {
        SceneObject stone = Stone(color).AddTo(scene, place);
        stone.Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, 0.25f, 0), new Vector3(0.76f, 0.5f, 0.76f)));
        stone.Add<TouchInputComponent>();
        stone.Add<AnswersTouch>(it => (it.soundGroup, it.squash) = ("sfx_knock", new Vector3(0.03f, -0.06f, 0.03f)));
        // Without gravity the stone doesn't rest on anything; constrainedY below gets the height
        // it starts at. Rotation is frozen so that a knock can't tip it over.
        Body body = stone.Add<Body>(it => (it.useGravity, it.drag, it.freeze) = (false, 0.7f, Freeze.Rotation));
        stone.Add<IcePhysicsBody>(it =>
        {
            (it.rb, it.bounds, it.constrainToBounds) = (body, bounds, true);
            (it.constrainedY, it.impactSound) = (place.At.Y, "sfx_knock");
        });
        // Comes after the touch input and the IcePhysicsBody, both of which it looks up on this
        // same object.
        stone.Add<GlidesWithFinger>();
    }

    private static void AddSnowman(SceneObject pond, int side)
    {
        SceneObject heap = new("Snowman's place", pond.Transform, new Vector3(side * 1.7f, 0, 2.35f));
        SceneObject snowman = WinterThings.Snowman.Make(heap.Transform);
        SceneObject below = new("Below", heap.Transform, new Vector3(0, -0.3f, 0));
        below.Add<TransformTargetPovider>();
        SceneObject burst = Snow.Puff.Spawn(heap.Transform);
        burst.Transform.LocalPosition = new Vector3(0, 0.7f, -0.3f);
        // The burst stays for every fall of the snowman, so it must neither play when it appears
        // nor destroy itself after the first time.
        ParticleSystem flakes = burst.Get<ParticleSystem>()!;
        (flakes.playsOnEnable, flakes.destroysItself, flakes.bursts) = (false, false, [new ParticleBurst(50)]);
        SceneObject edge = new("Edge", heap.Transform) { Layer = Layers.IgnoreRays };
        // Covers z from 1 to 1.5 in the pond's space, across the edge of the ice at 1.3, so a
        // stone held within the ice can still reach it.
        edge.Add<BoxCollider>(box => (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.3f, -1.1f), new Vector3(1.5f, 0.6f, 0.5f), true));
        edge.Add<IcePhysicsBodyTrigger>();
        heap.AnswerTouch("sfx_Zbv_snowPuff_01");
        heap.Add<BreakableSnowBuildup>(it =>
        {
            it.snowParent = snowman;
            it.triggerObjects = [edge];
            it.targetProviderObject = below;
            it.snowBurstParticles = flakes;
            it.shakeIntensity = 14;
            it.shakeDuration = 0.2f;
            it.fallSpeed = 0.12f;
            it.delayBeforeGrowing = 2;
            it.growthDuration = 2.5f;
            it.growthEase = Ease.OutBack;
        });
    }

    private static Model Stone(Color color) => new("Ice stone", make =>
    {
        make.Can(0.38f, 0.28f, default, Bright.Silver, round: 0.1f);
        make.Can(0.27f, 0.08f, new Vector3(0, 0.26f, 0), color, round: 0.03f);
        make.Tube([new(-0.15f, 0.32f, 0), new(-0.13f, 0.47f, 0), new(0, 0.5f, 0), new(0.13f, 0.47f, 0), new(0.15f, 0.32f, 0)], 0.045f, color);
    });
}

/// <summary>Follows a finger over the ice, and glides on when it lets go. A tap gives it a push.</summary>
public sealed class GlidesWithFinger : Component
{
    private const float PullPerSecond = 9;
    private const float Fastest = 9;
    private const float Push = 4.5f;

    /// <summary>
    /// Null while nobody holds the stone.
    /// </summary>
    private PointerData? finger;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IcePhysicsBody body = null!;

    protected override void OnStart()
    {
        body = Get<IcePhysicsBody>()!;
        ITouchInputComponent touch = Get<ITouchInputComponent>()!;
        touch.OnDragBegin.Subscribe(Hold).AddTo(this);
        // Only the finger that holds the stone can let go of it; when another took over, the end
        // of the earlier drag changes nothing.
        touch.OnDragEnd.Where(lifted => lifted == finger).Subscribe(_ => Hold(null)).AddTo(this);
        // Up to 75 degrees to either side of the world's +Z, so a tapped stone always gets some
        // speed that way.
        touch.OnPointerClick.Subscribe(_ =>
            body.SetVelocity(Vector3.Transform(Vector3.UnitZ, Rotations.FromEuler(0, Rng.Range(-75f, 75f), 0)) * Push)).AddTo(this);
    }

    protected override void OnPhysicsStep()
    {
        if (finger != null)
        {
            // Speed grows with the distance to the finger: half a unit gives 4.5, and from one
            // unit on it stays at 9. Once finger is null no velocity is set here, and the stone
            // keeps its last one to glide on.
            Vector3 way = (body.GetConstrainedPosition(mainCamera.PointOnIce(finger.Position, body.Position.Y)) - body.Position) * PullPerSecond;
            body.SetVelocity(way.Length() > Fastest ? way.Normalized() * Fastest : way);
        }
    }

    private void Hold(PointerData? by)
    {
        finger = by;
        body.DraggingToggle(by != null);
    }
}

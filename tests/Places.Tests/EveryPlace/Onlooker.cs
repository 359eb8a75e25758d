/*
 * Watches a scene from construction until Dispose and collects faults as sentences in one set.
 * LookAround renews the lists of wheels and people every half second, and Look hands them at each
 * end of frame to a Roller or Walker, which add up small deviations until a limit is passed.
 * Listen works apart from that, whenever a sound starts, and finds voices that say another's
 * lines.
 */
using System.Runtime.CompilerServices;
using Bravonauts.Cameras;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Looks on while somebody plays, and notes what every child knows to be wrong.</summary>
internal sealed class Onlooker : IDisposable
{
    private const float SecondsBetweenLooksAround = 0.5f;

    private readonly Scene scene;
    private readonly Camera eye;
    private readonly bool isFight;
    private readonly CompositeDisposable looking = [];
    /// <summary>
    /// Totals outlast each new look around, since they hang on the thing itself. The weak keys keep
    /// no wheel or person alive.
    /// </summary>
    private readonly ConditionalWeakTable<Transform, Roller> rollers = [];
    private readonly ConditionalWeakTable<MonoActor, Walker> walkers = [];
    private readonly Dictionary<AudioClip, HashSet<string>> speakers = [];
    /// <summary>
    /// A set, because a fault is reported again in each frame for as long as its limit is passed.
    /// </summary>
    private readonly HashSet<string> wrong = [];
    private Transform[] wheels = [];
    private MonoActor[] people = [];

    public Onlooker(Scene scene)
    {
        (this.scene, eye) = (scene, scene.Container.Require<Camera>("main"));
        isFight = scene.FindAll<FightCameraController>().Count > 0;
        Stage stage = scene.Stage;
        looking.Add(stage.On(FramePhase.EndOfFrame, Look));
        looking.Add(stage.Get<SoundSystem>().Started.Subscribe(Listen));
        looking.Add(Every.Seconds(SecondsBetweenLooksAround, first: 0).Subscribe(_ => LookAround()));
    }

    /// <summary>
    /// This is the live set: a fault that is added during a loop over it makes the loop throw.
    /// </summary>
    public IEnumerable<string> Wrong => wrong;

    public void Dispose() => looking.Dispose();

    private void LookAround()
    {
        // StandsOnGround takes wheels whose height in the parent is about half their own, such as
        // 0.8 high and 0.4 up. Roller divides by that height as the radius, and needs the parent.
        wheels = [.. scene.FindAll<MeshRenderer>().Select(static look => look.Transform).Where(static it => it.SceneObject.Name == "Wheel" && StandsOnGround(it))];
        people = [.. scene.FindAll<MonoActor>().Where(static actor => actor.Has(Traits.Humanoid))];
    }

    /// <summary>Other wheels turn in the air: those of windmills, for example.</summary>
    private static bool StandsOnGround(Transform wheel) =>
        wheel.Parent != null && wheel.SceneObject.Get<MeshRenderer>()!.mesh is { } mesh && MathF.Abs(mesh.Bounds.Size.Y / 2 - wheel.LocalPosition.Y) < 0.1f;

    private void Look()
    {
        foreach (Transform wheel in wheels)
        {
            if (wheel.Exists() && rollers.GetOrCreateValue(wheel).Look(wheel) is { } fault)
            {
                wrong.Add($"A wheel of {wheel.Parent!.SceneObject.Name} {fault}");
            }
        }

        foreach (MonoActor somebody in people)
        {
            // In a fight they step back from the villain.
            if (!isFight && somebody.Exists() && walkers.GetOrCreateValue(somebody).Look(somebody, eye) is { } fault)
            {
                wrong.Add($"{somebody.Name} {fault}");
            }
        }
    }

    private void Listen(PlayingSound sound)
    {
        if (sound.Origin?.SceneObject.GetInParents<SoundComponent>()?.collection is not { } voice)
        {
            return;
        }

        // First the voice is noted as a speaker of all clips in its own vo_ groups, so its own
        // lines can't be faults. A clip is wrong if it is known from other voices alone. Lines of
        // a voice that hasn't been heard yet are still unknown and pass.
        SoundSystem sounds = scene.Stage.Get<SoundSystem>();
        foreach (AudioClip line in voice.SoundMaps.Where(static map => map.SoundGroup.StartsWith("vo_", StringComparison.Ordinal))
            .SelectMany(map => sounds.FindGroup(map.SoundGroup)?.Variations ?? []).Select(static take => take.Clip))
        {
            (speakers.TryGetValue(line, out HashSet<string>? known) ? known : speakers[line] = []).Add(voice.Name);
        }

        if (speakers.TryGetValue(sound.Clip, out HashSet<string>? own) && !own.Contains(voice.Name))
        {
            wrong.Add($"{voice.Name} says {sound.Clip.Name}");
        }
    }

    /// <summary>Turns as far as it comes, and forwards when it goes forwards.</summary>
    private sealed class Roller
    {
        private const float Still = 0.2f;

        private (Vector3 Place, Quaternion Turn)? last;
        private float rolled;
        private float slid;
        private float rolledBack;
        private float spun;

        public string? Look(Transform wheel)
        {
            (Vector3 place, Quaternion turn) = (wheel.Position, wheel.LocalRotation);
            // A jump of half a unit or more isn't rolling. The new place is kept all the same, and
            // counting goes on from there.
            if (last is { } before && Vector3.Distance(place, before.Place) < 0.5f)
            {
                // Way divided by radius is the angle in radians: 0.1 forwards on a wheel of 0.4
                // gives 0.25, about 14.3 degrees.
                float way = float.RadiansToDegrees(Vector3.Dot(place - before.Place, wheel.Parent!.Forward) / wheel.LocalPosition.Y);
                Quaternion change = Quaternion.Inverse(before.Turn) * turn;
                float turned = float.RadiansToDegrees(2 * MathF.Atan2(change.X, change.W));
                // The same turn can come out as 350 or as -10 degrees, depending on the
                // quaternion's sign. The short way is wanted, or the comparison with the way's
                // sign would fail.
                turned = Rotations.DeltaAngle(0, turned);
                if (MathF.Abs(way) < Still)
                {
                    spun += MathF.Abs(turned);
                }
                else if (MathF.Abs(turned) < Still)
                {
                    slid += MathF.Abs(way);
                }
                else if (turned * way > 0)
                {
                    rolled += MathF.Abs(way);
                }
                else
                {
                    rolledBack += MathF.Abs(way);
                }
            }

            last = (place, turn);
            // Good rolling buys tolerance: after 720 degrees of it, a wheel may slide up to 1080
            // before it counts. The totals aren't reset, so brief slips add up.
            return rolledBack > 90 + rolled ? "rolls the wrong way" : slid > 360 + rolled ? "doesn't roll" : spun > 1000 + rolled ? "spins on the spot" : null;
        }
    }

    /// <summary>Goes where the face looks, and shows it to the child when there is nothing else to do.</summary>
    private sealed class Walker
    {
        private const float LeastSpeed = 0.6f;
        private const float LongestSlip = 0.7f;
        private const float LongestBack = 8;

        private Vector3 last;
        private float backwards;
        private float turnedAway;

        public string? Look(MonoActor somebody, Camera eye)
        {
            Transform body = somebody.Transform;
            Vector3 way = (body.Position - last) with { Y = 0 };
            last = body.Position;
            float speed = way.Length() / Clock.FrameSeconds;
            string move = somebody.GetActorComponent<IAnimatorComponent>()!.Animator.CurrentState(0).Name;
            // Below -0.3 the way points more than about 107 degrees off the face, so steps to the
            // side pass. The upper limit of speed leaves out jumps, which aren't walking.
            if (move is "Walk" or "Run" && speed is > LeastSpeed and < 12 && Vector3.Dot(Vector3.Normalize(way), body.Forward) < -0.3f)
            {
                backwards += Clock.FrameSeconds;
            }

            bool isTurnedAway = somebody.Has(Traits.Idle) && speed == 0 && eye.Sees(body.Position)
                && Vector3.Dot(Vector3.Normalize((eye.Transform.Position - body.Position) with { Y = 0 }), body.Forward) < -0.3f;
            // Has to last without a break, so one step or glance away starts it anew, whereas time
            // spent walking backwards adds up over the whole play.
            turnedAway = isTurnedAway ? turnedAway + Clock.FrameSeconds : 0;
            return backwards > LongestSlip ? "walks backwards" : turnedAway > LongestBack ? "turns the back on the child" : null;
        }
    }
}

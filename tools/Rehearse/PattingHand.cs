using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.TapToys;

namespace Rehearsals;

/// <summary>Pats a toy as small children do, and finds out whether it stays crooked.</summary>
internal sealed class PattingHand(Rehearsal rehearsal)
{
    /// <summary>Fifteen a second, for two seconds.</summary>
    private const int Pats = 30;
    private const float SecondsOfPat = 1 / 30f;
    private const float SecondsToRest = 3;

    /// <summary>A door that was opened may shut again by itself.</summary>
    private const float Patience = 12;
    private const float LongestPose = 4;

    /// <exception cref="Breakage">A part of it is turned or squeezed for good, which a single tap doesn't do.</exception>
    public void Pat(SceneObject toy)
    {
        if (toy.Get<MonoActor>() != null || !ScreenPlaces.TryFindTouchable(toy, out Vector2 place))
        {
            return;
        }

        Dictionary<Transform, Pose> rest = ReadPoses(toy);
        KeepWhatStaysSo(rest, seconds: 1);
        var finger = new Finger(rehearsal.Stage) { PlaysStage = false };
        finger.Tap(place);
        rehearsal.Step(SecondsToRest);
        KeepWhatIsAsBefore(rest);
        for (int i = 0; i < Pats; i++)
        {
            finger.Down(place).Wait(SecondsOfPat).Up();
        }

        while (finger.IsBusy)
        {
            rehearsal.Step();
        }

        rehearsal.Step(SecondsToRest);
        if (!rest.Any(IsCrooked))
        {
            return;
        }

        rehearsal.Step(Patience);

        // What dances now, drifts about or strikes a new pose now and then is not crooked, nor is what hung askew before, as in full swing.
        Dictionary<Transform, Pose> after = ReadPoses(toy);
        KeepWhatStaysSo(after, LongestPose);
        if (rest.FirstOrDefault(part => after.TryGetValue(part.Key, out Pose now) && !now.IsUpright && IsCrooked(part)
            && !Roundness.LooksAlike(part.Key, Quaternion.Inverse(part.Value.Turn) * part.Key.LocalRotation)) is { Key: { } crooked, Value: var before })
        {
            throw new Breakage($"Who pats {toy.Path} leaves {crooked.SceneObject.Path} crooked: {before} became {Pose.Of(crooked)}.");
        }
    }

    /// <summary>What throbs is as before now and then, so it looks at each frame.</summary>
    private void KeepWhatStaysSo(Dictionary<Transform, Pose> poses, float seconds)
    {
        for (int frame = 0; frame < seconds * Clock.FramesPerSecond; frame++)
        {
            rehearsal.Step();
            KeepWhatIsAsBefore(poses);
        }
    }

    private static bool IsCrooked(KeyValuePair<Transform, Pose> part) => !part.Key.IsDestroyed && !Pose.Of(part.Key).IsLike(part.Value);

    private static void KeepWhatIsAsBefore(Dictionary<Transform, Pose> poses)
    {
        foreach (KeyValuePair<Transform, Pose> part in poses.Where(IsCrooked).ToArray())
        {
            poses.Remove(part.Key);
        }
    }

    /// <summary>Whoever moves by himself, or as the physics want it, may look as he likes, and so may what only feels or isn't to be seen.</summary>
    private static Dictionary<Transform, Pose> ReadPoses(SceneObject toy) =>
        toy.IsDestroyed || toy.GetInChildren<Animator>() != null || toy.Get<HopsOverPegs>() != null ? [] : SignsOfLife.OwnParts(toy).OfType<Transform>()
            .Where(static part => part.SceneObject.ActiveInHierarchy
                && part.SceneObject.Get<Body>() is not { isKinematic: false } && part.SceneObject.Get<Collider>() is not { IsTrigger: true })
            .ToDictionary(static part => part, Pose.Of);

    private readonly record struct Pose(Vector3 Place, Quaternion Turn, Vector3 Size)
    {
        /// <summary>What has gone farther on its own looks another way there.</summary>
        private const float LongestShove = 0.5f;

        private const float SmallestTurn = 2;
        private const float SmallestGrowth = 0.02f;

        public bool IsUpright => Rotations.Angle(Turn, Quaternion.Identity) < SmallestTurn && Vector3.Distance(Size, Vector3.One) < SmallestGrowth;

        public static Pose Of(Transform part) => new(part.LocalPosition, part.LocalRotation, part.LocalScale);

        /// <summary>What stands a quarter further round is a puzzle's piece.</summary>
        public bool IsLike(Pose other)
        {
            float turn = Rotations.Angle(Turn, other.Turn) % 90;
            return (MathF.Min(turn, 90 - turn) < SmallestTurn || Vector3.Distance(Place, other.Place) > LongestShove)
                && Vector3.Distance(Size, other.Size) <= SmallestGrowth * Size.Length();
        }

        public override string ToString() => $"{Rotations.ToEuler(Turn):0} {Size:0.00}";
    }
}

using Bravonauts.Cameras;
using WeightedIcon = Bravonauts.SceneServices.SerializedWeightedItem<int>;

namespace Bravonauts.Places.RoadTrip;

public enum Direction
{
    LeftToRight,
    RightToLeft,
}

/// <summary>
/// How the notes come. Each has its moment in the song, and stands where the song says: so it is in its ring when one hears the beat, however
/// slow the frames are.
/// </summary>
public sealed partial class ConcertBossBattleTapActivity
{
    private const int BeatsPerBar = 4;

    /// <summary>How far a ring reaches to both sides, in seconds.</summary>
    private const float Reach = 0.4f;

    private const float SecondsToRise = 0.6f;
    private static readonly Vector3 Lowered = new(0, -2.4f, 0);

    [Required] public ConcertBossBattleSpawnCalculator? concertBossBattleSpawnCalculator;
    [Required] public List<HitZoneMapping> hitZoneMappings = [];
    public Direction direction = Direction.RightToLeft;

    /// <summary>In units a second.</summary>
    public float iconSpeed = 2;
    [Required] public List<IconAndPositionContainer> iconAndPositionContainers = [];

    /// <summary>How many notes come at once, by weight.</summary>
    [Required] public List<WeightedIcon> weightedIcons = [];

    /// <summary>In a hundred, for each bar without a golden note.</summary>
    public int chanceToSpawnGoldenNoteIncreaseOnFailure = 10;
    public int beatsRequiredToSpawnGoldenNote = 3;

    /// <summary>The strings behind the notes.</summary>
    [Required] public SceneObject? fretboard;

    /// <summary>The depth at which notes come into the picture.</summary>
    public float noteDepth;

    private readonly ObservableValue<Vector3> startPosition = new();
    private readonly ObservableValue<int> iconMissed = new();

    /// <summary>Notes behind their rings: they drift on and fade.</summary>
    private readonly List<(IconAndPositionContainer Lane, ConcertBossBattleTappableIcon Icon)> passed = [];
    private SongPosition song = null!;

    /// <summary>The beat of the song at which the next notes set out.</summary>
    private int nextSpawn;
    private int goldenChance;
    private int barsWithoutGold;

    /// <summary>Where notes come into the picture.</summary>
    public ReadOnlyObservableValue<Vector3> StartPosition => startPosition;

    /// <summary>How many were missed.</summary>
    public ReadOnlyObservableValue<int> IconMissedRP => iconMissed;

    private float Side => direction == Direction.RightToLeft ? 1 : -1;

    private float BeatSeconds => BeatManager.GetIntervalLength(beatManager.bpm);

    public void IconMissed()
    {
        iconMissed.Value++;
        mix.Reset(audioService);
        (goldenChance, barsWithoutGold) = (0, 0);
        stopSolo.OnNext(R3.Unit.Default);
    }

    public void RemoveIconFromActivePool(ITrait trait, ConcertBossBattleTappableIcon icon)
    {
        // It goes on to the edge of the picture, where it can be used again.
        if (LaneOf(trait) is { } lane && lane.Travelling.Remove(icon))
        {
            passed.Add((lane, icon));
        }
    }

    protected override void OnUpdate()
    {
        if (!isBeatManagerEnabled.Value)
        {
            return;
        }

        song.Update();
        for (; nextSpawn <= song.Beats; nextSpawn += BeatsPerBar)
        {
            Spawn(nextSpawn);
        }

        foreach (IconAndPositionContainer lane in iconAndPositionContainers)
        {
            // Whoever is missed leaves the list.
            for (int i = lane.Travelling.Pool.Count - 1; i >= 0; i--)
            {
                ConcertBossBattleTappableIcon icon = lane.Travelling.Pool[i];
                Place(lane, icon);
                icon.Approach(song.Seconds, Reach);
            }
        }

        for (int i = passed.Count - 1; i >= 0; i--)
        {
            (IconAndPositionContainer lane, ConcertBossBattleTappableIcon icon) = passed[i];
            Place(lane, icon);
            if (song.Seconds > icon.Due + icon.failureFadeOutDuration + Reach)
            {
                passed.RemoveAt(i);
                lane.Free.AddToPool(icon);
            }
        }
    }

    private void Place(IconAndPositionContainer lane, ConcertBossBattleTappableIcon icon)
    {
        Vector3 ring = lane.hitZone!.Transform.Position;
        icon.Transform.Position = ring with { X = ring.X + Side * iconSpeed * (float)(icon.Due - song.Seconds) };
    }

    private void Spawn(int beat)
    {
        if (RandomiserUtilities.WeightedResult(weightedIcons) is { } drawn)
        {
            foreach (IconAndPositionContainer lane in RandomiserUtilities.GetRandomizedCollection(iconAndPositionContainers)
                .Take(drawn.Item).ToArray())
            {
                Send(lane, beat);
            }
        }

        if (++barsWithoutGold > beatsRequiredToSpawnGoldenNote)
        {
            goldenChance += chanceToSpawnGoldenNoteIncreaseOnFailure;
        }
    }

    private void Send(IconAndPositionContainer lane, int beat)
    {
        ConcertBossBattleTappableIcon icon = lane.Free.GetIcon(this);
        icon.SetFadeOutDuration(iconSpeed);
        lane.Travelling.AddToPool(icon);

        // From outside the picture, and to its ring on the first beat of a bar.
        float way = MathF.Abs(startPosition.Value.X - lane.hitZone!.Transform.Position.X);
        int bars = (int)MathF.Ceiling(way / (iconSpeed * BeatSeconds * BeatsPerBar));
        icon.Due = (beat + bars * BeatsPerBar) * BeatSeconds;
        icon.Transform.Rotation = lane.hitZone.Transform.Rotation;
        Place(lane, icon);
        if (RandomiserUtilities.PercentageChance(goldenChance))
        {
            icon.ConvertToGolden();
            (goldenChance, barsWithoutGold) = (0, 0);
        }
    }

    private static void TapLane(IconAndPositionContainer lane)
    {
        if (lane.Travelling.Pool is [var first, ..])
        {
            first.TapIcon();
        }
    }

    private IconAndPositionContainer? LaneOf(ITrait trait) => iconAndPositionContainers.Find(lane => lane.matchingPlayerTrait == trait);

    private void Pulse(ITrait trait)
    {
        if (LaneOf(trait) is { } lane)
        {
            Transform ring = lane.hitZone!.Transform;
            ring.KillTweens();
            new TweenSequence().Append(ring.ScaleTo(lane.HitZoneScale * 0.7f, 0.1f)).Append(ring.ScaleTo(lane.HitZoneScale, 0.05f)).Target(ring);
        }
    }

    private void PlaceStrings()
    {
        const float outside = 1.12f;
        float viewport = direction == Direction.RightToLeft ? outside : 1 - outside;
        startPosition.Value = CameraEdgePositions.RelativePositionWithFixedY(mainCamera, viewport, noteDepth, y: 0);
        fretboard!.Transform.KillTweens();
        fretboard.Transform.LocalPosition = default;
        Quaternion towardsCamera = Rotations.FromEuler(Rotations.ToEuler(mainCamera.Transform.Rotation).X, 0, 0);
        foreach ((HitZoneMapping mapping, Vector3 place) in hitZoneMappings.Zip(concertBossBattleSpawnCalculator!.GetSpawnPositions()))
        {
            mapping.hitZone!.Transform.SetPositionAndRotation(place + new Vector3(mapping.hitZoneOffset, 0, 0), towardsCamera);
            mapping.hitZone.SetActive(true);
        }
    }

    /// <summary>They come up from below the picture.</summary>
    private void RaiseStrings()
    {
        fretboard!.SetActive(true);
        fretboard.Transform.KillTweens();
        fretboard.Transform.LocalPosition = Lowered;
        fretboard.Transform.MoveLocalTo(default, SecondsToRise).Ease(Ease.OutBack);
    }

    /// <summary>Nothing lies before the show.</summary>
    private void LowerStrings()
    {
        fretboard!.Transform.KillTweens();
        fretboard.Transform.MoveLocalTo(Lowered, SecondsToRise).Delay(SecondsToRise).Ease(Ease.InBack).OnComplete(() => fretboard.SetActive(false));
    }

    /// <summary>The music stops, and nothing moves any more.</summary>
    private void ClearPassed()
    {
        foreach ((IconAndPositionContainer lane, ConcertBossBattleTappableIcon icon) in passed)
        {
            icon.iconObj!.SetActive(false);
            lane.Free.AddToPool(icon);
        }

        passed.Clear();
    }

    private void HideStrings()
    {
        fretboard!.Transform.KillTweens();
        fretboard.SetActive(false);
        hitZoneMappings.ForEach(static mapping => mapping.hitZone!.SetActive(false));
    }

    protected override void OnWake() => iconAndPositionContainers.ForEach(static lane => lane.HitZoneScale = lane.hitZone!.Transform.LocalScale);
}

/// <summary>A string's ring, and how far it stands beside its place.</summary>
[Authored]
public sealed class HitZoneMapping
{
    [Required] public SceneObject? hitZone;
    public float hitZoneOffset;
}

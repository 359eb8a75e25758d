using System.Collections;
using System.Runtime.InteropServices;

namespace Quillory.Core;

/// <summary>
/// Chooses how much work goes into each picture and adapts it to how quickly the machine really draws.
/// After ten quiet seconds the choice holds for good; one that was only too much now and then holds until the app starts again.
/// </summary>
public sealed class QualityControl : Component
{
    private const int SecondsBetweenCollections = 30;

    /// <summary>Until the next collection that was asked for, however long the usual one would take.</summary>
    private const int SecondsAfterRequest = 3;
    private const string LevelKey = "QualityLevel";
    private const string LockKey = "LockQuality";
    private const int SwitchThreshold = 60;
    private const int PicturesUntilLock = 600;
    private const float HighTargetFps = 45;
    private const float LowTargetFps = 25;

    /// <summary>What was too much so often isn't tried again: the picture would change back and forth for ever.</summary>
    private const int MostRetreats = 2;

    /// <summary>Bootstrap and splash screens say nothing about play.</summary>
    private const int FirstSceneThatCounts = 2;

    /// <summary>Menu and loading scene are the lightest pictures of all: what holds there may be too much for a concert.</summary>
    private const int FirstSceneToLockIn = 4;

    private readonly int[] retreatsFrom = new int[Enum.GetValues<QualityLevels>().Length];
    private float deltaTime;
    private int frameScore;
    private int stableFrames;
    private bool lockQuality;
    private long picturesSeen;

    public enum QualityLevels
    {
        Low,
        Medium,
        High,
    }

    public static QualityLevels QualityLevel => (QualityLevels)Stage.Current.Get<Quality>().Level;

    public static bool CanShowParticles => QualityLevel != QualityLevels.Low;

    public static void Create() => Stage.Current.Scenes.Persistent.Create("QualityControl").Add<QualityControl>();

    /// <summary>Gives back what the last scene has left.</summary>
    public static void CleanUpMemory(GCCollectionMode how = GCCollectionMode.Forced)
    {
        Log.Info($" Memory cleanup starting - GC Total memory {GC.GetTotalMemory(false) / 1048576f} MB");
        GC.Collect(GC.MaxGeneration, how);
        Log.Info($" Memory cleanup done - GC Total memory {GC.GetTotalMemory(false) / 1048576f} MB");
    }

    /// <summary>Has the routine of <see cref="CollectRegularly"/> collect soon.</summary>
    public static void ForceGarbageCollection(string msg)
    {
        Log.Info($"[GarbageCollector Info] ForceGarbageCollection {msg}");
        Countdown next = Stage.Current.Get<Countdown>();
        next.Seconds = Math.Min(next.Seconds, SecondsAfterRequest);
    }

    /// <summary>The same within a second.</summary>
    public static void ForceGarbageCollectionImmediate(string msg)
    {
        Log.Info($"[GarbageCollector Info] ForceGarbageCollectionImmediate {msg}");
        Stage.Current.Get<Countdown>().Seconds = 0;
    }

    public void DidReceiveMemoryWarning(string msg)
    {
        Log.Info("");
        Stage.Get<Countdown>().Seconds = 0;
        CleanUpMemory();
    }

    /// <summary>
    /// A routine for scenes that leave much behind while they are played. Nobody starts it here: each collection is felt as a short stop.
    /// </summary>
    public IEnumerator CollectRegularly()
    {
        Countdown next = Stage.Get<Countdown>();
        while (true)
        {
            yield return Wait.Seconds(1);
            next.Seconds--;
            if (next.Seconds > 0)
            {
                continue;
            }

            Log.Info("[GarbageCollector Info] Collecting garbage...");
            Log.Info($"[GarbageCollector Info] Unloading Unused Assets at time: {Time.RealNow}");
            long start = Environment.TickCount64;
            GC.Collect();
            Log.Info($"[GarbageCollector Info] Completed Unloading assets, took: {(Environment.TickCount64 - start) / 1000f}");
            next.Seconds = SecondsBetweenCollections;
        }
    }

    public void SetLowQuality() => Choose(QualityLevels.Low);

    public void SetMediumQuality() => Choose(QualityLevels.Medium);

    public void SetHighQuality() => Choose(QualityLevels.High);

    protected override void OnWake()
    {
        Preferences preferences = Stage.Get<Preferences>();
        Log.Info($"Quality Control Device information: OS {RuntimeInformation.OSDescription} Device Model {Stage.Get<Device>().Model}");
        Choose(preferences.GetInt(LevelKey, Stage.Get<Quality>().Level) switch
        {
            0 => QualityLevels.Low,
            1 => QualityLevels.Medium,
            _ => QualityLevels.High,
        });
        lockQuality = preferences.GetInt(LockKey) > 0;
        CleanUpMemory();
    }

    protected override void OnUpdate()
    {
        Quality quality = Stage.Get<Quality>();
        if (lockQuality || quality.PicturesShown == picturesSeen || Stage.Scenes.Active.Index < FirstSceneThatCounts)
        {
            return;
        }

        picturesSeen = quality.PicturesShown;
        deltaTime += (quality.PictureSeconds - deltaTime) * 0.1f;
        Score(1 / deltaTime);
        if (frameScore == 0)
        {
            if (Stage.Scenes.Active.Index >= FirstSceneToLockIn)
            {
                LockWhenStable();
            }

            return;
        }

        stableFrames = 0;
        if (frameScore >= SwitchThreshold)
        {
            Choose(QualityLevel + 1);
        }
        else if (frameScore <= -SwitchThreshold)
        {
            retreatsFrom[(int)QualityLevel]++;
            Choose(QualityLevel - 1);
        }
    }

    /// <summary>Better pictures seem possible, but were too much before. The machine may only have been busy then.</summary>
    private bool IsHeldBack(float fps) =>
        fps >= HighTargetFps && QualityLevel < QualityLevels.High && retreatsFrom[(int)QualityLevel + 1] >= MostRetreats;

    private void Score(float fps)
    {
        if (fps >= HighTargetFps && QualityLevel < QualityLevels.High && !IsHeldBack(fps))
        {
            frameScore++;
        }
        else if (fps <= LowTargetFps && QualityLevel > QualityLevels.Low)
        {
            frameScore--;
        }
        else
        {
            frameScore -= Math.Sign(frameScore);
        }
    }

    private void LockWhenStable()
    {
        stableFrames++;
        if (stableFrames < PicturesUntilLock)
        {
            return;
        }

        lockQuality = true;
        if (!IsHeldBack(1 / deltaTime))
        {
            Stage.Get<Preferences>().SetInt(LockKey, 1);
        }
    }

    private void Choose(QualityLevels level)
    {
        Log.Info($"Quality Level set to {level}");
        frameScore = 0;
        Stage.Get<Preferences>().SetInt(LevelKey, (int)level);
        Stage.Get<Quality>().Level = (int)level;
    }

    /// <summary>To the next collection of garbage.</summary>
    private sealed class Countdown : StageSystem
    {
        public int Seconds { get; set; } = SecondsBetweenCollections;
    }
}

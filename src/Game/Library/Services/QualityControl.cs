using System.Runtime.InteropServices;

namespace Quillory.Core;

/// <summary>
/// Chooses how much work goes into each picture and adapts it to how quickly the machine really draws.
/// After ten quiet seconds the choice holds: the best one for good, others until the app starts again.
/// </summary>
public sealed class QualityControl : Component
{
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
    public static void CleanUpMemory()
    {
        Log.Info($" Memory cleanup starting - GC Total memory {GC.GetTotalMemory(false) / 1048576f} MB");
        GC.Collect();
        Log.Info($" Memory cleanup done - GC Total memory {GC.GetTotalMemory(false) / 1048576f} MB");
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
        if (preferences.GetInt(LockKey) > 0)
        {
            // The machine may only have been busy when a lower level was enough for it.
            lockQuality = QualityLevel == QualityLevels.High;
            Array.Fill(retreatsFrom, MostRetreats - 1);
        }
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
            LockWhenStable();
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

    private void Score(float fps)
    {
        if (fps >= HighTargetFps && QualityLevel < QualityLevels.High && retreatsFrom[(int)QualityLevel + 1] < MostRetreats)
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
        if (stableFrames >= PicturesUntilLock)
        {
            lockQuality = true;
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
}

using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>One of the three heroes. Whoever of them was touched last is the one that the picture follows and the ground leads.</summary>
internal abstract class WinterHero : Snowballer
{
    /// <summary>A wide window shows snow beyond the place, where a finger can send them but nobody can stand.</summary>
    protected const float ReachFromSnow = 12;

    private const float SecondsBeforeSong = 0.1f;
    private const float SecondsBetweenSongs = 8;

    /// <summary>For the last steps it isn't worth it.</summary>
    private const float LeastWayToSing = 2;

    [Required] public Floor? floor;

    private float lastTimeOfBusyVO = float.NegativeInfinity;
    private Vector3 goal;
    private float singsAt = float.PositiveInfinity;
    private Order way;

    /// <summary>What it sings while it carries something about. It ends as soon as there is something to say.</summary>
    protected abstract IReadOnlyList<string> Songs { get; }

    /// <summary>Whether it feels like singing on the way.</summary>
    protected virtual bool IsInMoodToSing => ItemHoldPeg.AttachedObject.Exists();

    /// <summary>Stops singing and says this.</summary>
    public void DoVO(string voStringID)
    {
        StopSinging();
        Transform.PlaySound(voStringID);
    }

    public void StopSinging()
    {
        foreach (string song in Songs)
        {
            Stage.Get<SoundSystem>().FindGroup(song)?.Stop();
        }
    }

    public override void HandlePointerDown(PointerData data)
    {
        floor!.SetActiveBrickling(this);
        base.HandlePointerDown(data);
    }

    public override void GoToDestination(Vector3 destination, Action? callback = null, float minRunningDistance = 5)
    {
        if (!IsOnPeg && CanSetOff && TravelsInStyle(destination, callback, minRunningDistance))
        {
            return;
        }

        base.GoToDestination(destination, callback, minRunningDistance);
        SingOnTheWay(destination);
    }

    protected bool IsOnPeg => ConnectivityAgent.AttachedPeg.Exists();

    protected bool CanSetOff => NavMeshAgent != null && !IsDragged && !IsInAir;

    /// <summary>Flies or leaps there if it is far. False for who walks.</summary>
    protected virtual bool TravelsInStyle(Vector3 destination, Action? callback, float minRunningDistance) => false;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Time.Now < singsAt)
        {
            return;
        }

        singsAt = float.PositiveInfinity;
        bool isFar = Vector3.Distance(goal, Transform.Position) > LeastWayToSing;
        if (way.IsCurrent && isFar && IsInMoodToSing && Time.Now - lastTimeOfBusyVO > SecondsBetweenSongs)
        {
            lastTimeOfBusyVO = Time.Now;
            Transform.PlaySound(Songs[0]);
        }
    }

    protected void SingOnTheWay(Vector3 destination) => (goal, singsAt, way) = (destination, Time.Now + SecondsBeforeSong, CurrentOrder);
}

using System.Collections;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RoadTrip;

/// <summary>A scene of the concert. Its actors belong to the show: only the next scene gets them.</summary>
public abstract class ConcertActivity : Activity
{
    [Required] public ConcertBossBattleManager? concertBossBattleManager;

    [Inject]
    private readonly IAudioService audioService = null!;

    private Routine? running;

    protected IAudioService Audio => audioService;

    protected ConcertBossBattleManager Manager => concertBossBattleManager!;

    /// <summary>Answers whether the actor is here now. One that its owner keeps is left out, and the show goes on.</summary>
    protected bool Take(IActor actor, UrgencyLevel urgency = UrgencyLevel.High) => Has(actor) || Borrow(actor, urgency) != null;

    /// <summary>For the show itself: whoever is missing stands in the log.</summary>
    protected bool TakeOrTell(IActor actor)
    {
        bool isHere = Take(actor);
        if (!isHere)
        {
            Log.Warning($"Failed to cast actor {actor} to {this}");
        }

        return isHere;
    }

    /// <summary>Plays the scene from its beginning, until the concert ends.</summary>
    protected void Begin(IEnumerator scene)
    {
        running?.Stop();
        running = StartRoutine(scene);
    }

    protected void BreakOff() => running?.Stop();

    /// <summary>Sounds as long as the concert goes on, but no longer than this.</summary>
    protected void PlayFor(float seconds, string soundGroup, Vector3 place)
    {
        Audio.PlaySoundGroup(soundGroup, place);
        After.Seconds(seconds).Merge(Manager.Ended.AsUnitObservable()).Take(1)
            .Subscribe(_ => Audio.StopSoundGroup(soundGroup)).AddTo(this);
    }
}

using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace quillory.bulkavalorix.sound;

/// <summary>
/// Sits on a state of an animator and plays sounds when it begins, at marks within each round, and when it ends:
/// in the voice of the character above the animator or, without one, as groups.
/// </summary>
public sealed class ValorixAnimatorStateSounds : StateHook
{
    /// <summary>Sounds without a voice move along with the object.</summary>
    public bool SoundFollowsObject;
    public bool RetriggerWhenStateLoops;

    public bool playEnterSound;
    public bool stopEnterSoundOnExit;
    public SoundId? enterSoundId;
    public string enterVariationName = "";

    public bool playExitSound;
    public SoundId? exitSoundId;
    public string exitVariationName = "";

    // Times are shares of one round.
    public bool playAnimTimeSound;
    public bool stopAnimTimeSoundOnExit;
    public bool useStopTime;
    public float whenToStartSound;
    public float whenToStopSound;
    public SoundId? TimedSoundId;
    public string timedVariationName = "";

    public bool playMultiAnimTimeSounds;
    public bool StopMultiAnimTimeSoundsOnExit;
    public int numOfMultiSoundsToPlay;
    public float whenToStartMultiSound1;
    public float whenToStartMultiSound2;
    public float whenToStartMultiSound3;
    public float whenToStartMultiSound4;
    public SoundId? MultiSoundsTimedId;
    public string multiTimedVariationName = "";

    private readonly bool[] wasMultiSoundPlayed = new bool[4];
    private readonly Dictionary<SoundId, string> groupingCache = [];
    private Transform? actorTrans;
    private ISoundComponent? soundComponent;
    private bool wasEnterSoundPlayed;
    private bool wasSoundStarted;
    private bool wasSoundStopped;
    private int lastRepetition = -1;

    public override void OnEnter(Animator animator, StateInfo state)
    {
        lastRepetition = 0;
        actorTrans ??= animator.Transform;
        if (playEnterSound)
        {
            Play(enterSoundId, enterVariationName);
            wasEnterSoundPlayed = true;
        }
    }

    public override void OnUpdate(Animator animator, StateInfo state)
    {
        int repetition = float.IsPositiveInfinity(state.NormalizedTime) ? int.MinValue : (int)state.NormalizedTime;
        float time = state.NormalizedTime - repetition;
        if (RetriggerWhenStateLoops && lastRepetition >= 0 && repetition > lastRepetition)
        {
            wasSoundStarted = false;
            Array.Clear(wasMultiSoundPlayed);
        }

        if (playAnimTimeSound)
        {
            UpdateTimedSound(time);
        }

        if (playMultiAnimTimeSounds)
        {
            UpdateMultiSound(0, whenToStartMultiSound1, time);
            UpdateMultiSound(1, whenToStartMultiSound2, time);
            UpdateMultiSound(2, whenToStartMultiSound3, time);
            UpdateMultiSound(3, whenToStartMultiSound4, time);
        }

        lastRepetition = repetition;
    }

    public override void OnExit(Animator animator, StateInfo state)
    {
        if (wasEnterSoundPlayed && stopEnterSoundOnExit)
        {
            Stop(enterSoundId);
        }

        wasEnterSoundPlayed = false;
        if (playExitSound)
        {
            Play(exitSoundId, exitVariationName);
        }

        if (playAnimTimeSound && stopAnimTimeSoundOnExit)
        {
            Stop(TimedSoundId);
        }

        if (playMultiAnimTimeSounds && StopMultiAnimTimeSoundsOnExit)
        {
            Stop(MultiSoundsTimedId);
        }

        (wasSoundStarted, wasSoundStopped) = (false, false);
        Array.Clear(wasMultiSoundPlayed);
    }

    private void UpdateTimedSound(float time)
    {
        if (!wasSoundStarted && time > whenToStartSound)
        {
            wasSoundStarted = true;
            if (useStopTime && whenToStopSound < whenToStartSound)
            {
                Log.Error("Stop time must be greater than start time when Use Stop Time is selected.");
            }
            else
            {
                Play(TimedSoundId, timedVariationName);
            }
        }

        if (useStopTime && !wasSoundStopped && !stopAnimTimeSoundOnExit && time > whenToStartSound && time > whenToStopSound)
        {
            wasSoundStopped = true;
            Stop(TimedSoundId);
        }
    }

    private void UpdateMultiSound(int number, float start, float time)
    {
        if (!wasMultiSoundPlayed[number] && number < numOfMultiSoundsToPlay && time > start)
        {
            wasMultiSoundPlayed[number] = true;
            Play(MultiSoundsTimedId, multiTimedVariationName);
        }
    }

    private void Play(SoundId? id, string variation)
    {
        if (FindVoice() is { } voice)
        {
            if (id != null)
            {
                voice.PlaySound(id, actorTrans);
            }

            return;
        }

        string? take = string.IsNullOrWhiteSpace(variation) ? null : variation.Trim();
        FindGroup(id)?.Play(actorTrans, SoundFollowsObject, take);
    }

    private void Stop(SoundId? id)
    {
        if (FindVoice() == null)
        {
            FindGroup(id)?.Stop(actorTrans!);
        }
    }

    private ISoundComponent? FindVoice() => soundComponent ??= actorTrans!.Parent?.Get<ISoundComponent>();

    private SoundGroup? FindGroup(SoundId? id)
    {
        if (id == null)
        {
            return null;
        }

        if (!groupingCache.TryGetValue(id, out string? group))
        {
            group = (actorTrans!.Parent ?? actorTrans).Get<SoundIdMapping>()?.GetSoundGroup(id) ?? SoundIdMapping.None;
            groupingCache.Add(id, group);
        }

        return group == SoundIdMapping.None ? null : actorTrans!.SceneObject.Stage.Get<SoundSystem>().FindGroup(group);
    }
}

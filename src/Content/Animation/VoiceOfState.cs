using Bravonauts.Casting;
using Bravonauts.Sounds;

namespace Bravonauts.Content.Animation;

/// <summary>What a figure says when a state begins, and now and then as long as it lasts.</summary>
internal sealed class VoiceOfState(SoundId first, SoundId later) : StateHook
{
    private const int RoundsBetween = 3;

    private ISoundComponent? voice;
    private int spokenRound;

    public override void OnEnter(Animator animator, StateInfo state)
    {
        voice ??= animator.Transform.Parent?.Get<ISoundComponent>();
        voice?.PlaySoundOnSelf(first);
        spokenRound = 0;
    }

    public override void OnUpdate(Animator animator, StateInfo state)
    {
        if (state.NormalizedTime >= spokenRound + RoundsBetween)
        {
            spokenRound += RoundsBetween;
            voice?.PlaySoundOnSelf(later);
        }
    }
}

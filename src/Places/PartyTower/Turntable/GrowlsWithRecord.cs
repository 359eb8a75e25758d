/*
 * Gives each singer an audio source of its own and, when the record is touched, starts a random
 * clip from that singer's sound group on each. One index finds singer, call and voice, so calls
 * needs at least as many entries as singers. The pitch is set in each update and not when a call
 * starts, so a voice already sounding bends along with the record.
 */
using Bravonauts.Mixing;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Whoever runs on a record sounds like it: held fast, the voices sink to a growl, and rise again with the music.</summary>
internal sealed class GrowlsWithRecord : Component
{
    private const float SecondsBetweenCalls = 2.5f;
    private const float LowestPitch = 0.42f;

    [Required] public List<MonoActor> singers = [];

    /// <summary>The sound group of each: a long one.</summary>
    [Required] public List<string> calls = [];
    [Required] public TouchInputComponent? record;

    /// <summary>Carries the mixer.</summary>
    [Required] public SceneObject? mixer;
    [Required] public MixerPropertyId? speed;

    private readonly List<AudioSource> voices = [];
    private IMixerProperty property = null!;

    protected override void OnStart()
    {
        property = mixer!.FindMixerProperty(speed!)!;
        voices.AddRange(singers.Select(static singer => singer.SceneObject.Add<AudioSource>(voice => voice.bus = "Voices")));
        record!.OnPointerDown.ThrottleFirst(SecondsBetweenCalls).Subscribe(_ => Call()).AddTo(this);
    }

    protected override void OnUpdate()
    {
        foreach (AudioSource voice in voices)
        {
            // The sign is dropped: a record running back at -1 sounds as at 1. A speed of 0 gives
            // 0.42 and 2 gives 1.5.
            voice.Pitch = Math.Clamp(MathF.Abs(property.CurrentValue.Value), LowestPitch, 1.5f);
        }
    }

    private void Call()
    {
        for (int i = 0; i < voices.Count; i++)
        {
            // A sound group that is not found leaves its singer silent, but the surprised face
            // still comes.
            if (Stage.Get<SoundSystem>().FindGroup(calls[i]) is { } lines)
            {
                voices[i].clip = Rng.Pick(lines.Variations).Clip;
                voices[i].Play();
            }

            singers[i].Get<IFacialExpressionsComponent>()
                ?.StartExpressionSequence(new FacialExpressionSequenceVo
                {
                    expressions =
                    [new() { expression = Content.Figures.Faces.Expressions.Surprised, duration = 1.4f }]
                });
        }
    }
}

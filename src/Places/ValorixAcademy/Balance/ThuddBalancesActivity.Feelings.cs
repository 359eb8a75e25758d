/*
 * Gives Thudd sounds, faces and a stressed trait in answer to the play. WatchThudd listens for
 * taps on him and for idle time, which leads to Prompt. UpdateBalance calls ReactToRotation with
 * the angle the plinth has and the one it is turning to. Both paths end in Say or MakeFace, which
 * ask the actor for its components and do nothing where one is missing.
 */
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>What Thudd makes of it all.</summary>
public sealed partial class ThuddBalancesActivity
{
    private const float SecondsUntilPrompt = 12;

    /// <summary>The force on a brick that says "take me".</summary>
    private const float Hop = 110;

    /// <summary>In degrees; a larger change surprises him.</summary>
    public float noticeableAngleVariation = 4;

    /// <summary>Has it as long as the plinth is about to tip over.</summary>
    public Trait stressedTrait = Traits.Stressed;
    public FacialExpressionSequenceVo rotationFacialExpressionSequence = Show(Expressions.Surprised, 1);
    public FacialExpressionSequenceVo bricksFallingExpressionSequence = Show(Expressions.Sad, 1.6f);
    public FacialExpressionSequenceVo happyFacialExpressionSequence = Show(Expressions.Laughing, 1.4f);
    public SoundId surprisedSoundId = SoundIds.Woah;
    public SoundId celebrationSoundId = SoundIds.Celebrate;
    public SoundId uhOhSoundId = SoundIds.UhOh;
    public SoundId angrySoundId = SoundIds.Angry;
    public SoundId salutSoundId = SoundIds.Laugh;
    public SoundId confidentSoundId = SoundIds.Happy;

    private static FacialExpressionSequenceVo Show(FacialExpressionPresetSo face, float seconds) =>
        new() { expressions = [new FacialExpressionVo { expression = face, duration = seconds }] };

    private void WatchThudd()
    {
        const float secondsOfStillness = 0.2f;
        Observable<bool> isBusy =
            isCelebrating.CombineLatest(isInitializing, static (celebrates, begins) => celebrates || begins).DistinctUntilChanged();
        // Each drag position gives true, and 0.2 seconds without a new one gives false. Without
        // the false at the start, CombineLatest below would wait for the first drag, and a child
        // who never touches a brick would get no prompt.
        Observable<bool> isDragged = byoController!.BrickDragPositionStream.Select(static _ => true)
            .Merge(byoController.BrickDragPositionStream.Debounce(secondsOfStillness).Select(static _ => false)).StartWith(false);
        mainActor!.GetActorComponent<ITouchInputComponent>()!.OnPointerClick.Where(_ => !isCelebrating.Value && !isInitializing.Value)
            .Subscribe(_ => Say(salutSoundId, happyFacialExpressionSequence)).AddTo(this);
        // Switch drops the running timer whenever this changes, and calm starts a new one from
        // zero: the first prompt comes a full 12 seconds after play stops.
        isBusy.CombineLatest(isDragged, static (busy, dragged) => busy || dragged).DistinctUntilChanged()
            .Select(static busy => busy ? Observable.Empty<Unit>() : Every.Seconds(SecondsUntilPrompt)).Switch()
            .Subscribe(_ => Prompt()).AddTo(this);
    }

    /// <summary>Nothing has happened for a while: the plinth rocks, and the bricks on the belt hop.</summary>
    private void Prompt()
    {
        SignalWobble();
        Say(salutSoundId, happyFacialExpressionSequence);
        foreach (Body body in conveyorBelt!.Rigidbodies)
        {
            body.AddForce(new Vector3(0, Hop, 0), ForceMode.Force);
        }
    }

    private void ReactToRotation(float current, float next)
    {
        bool isStressed = mainActor!.Has(stressedTrait);
        bool isFalling = criticalRotationBricksFalling.Value;
        // Beyond this angle OnPhysicsStep brings the bricks down, and HandleFallingBricks does the
        // talking. The trait stays as it is until a later turn aims within the near limit.
        if (MathF.Abs(next) > criticalRotationAngle)
        {
            return;
        }

        // With limits of 10 and 15, a turn from 4 to 12 adds the trait, 12 to 14 changes nothing,
        // and 14 to 6 takes it away.
        if (MathF.Abs(next) > nearCriticalRotationAngle && !isStressed)
        {
            if (!isFalling)
            {
                Say(angrySoundId);
            }

            mainActor!.AddTrait(stressedTrait);
        }
        else if (MathF.Abs(next) <= nearCriticalRotationAngle && isStressed)
        {
            mainActor!.RemoveTrait(stressedTrait);
            // HandleFallingBricks raises this flag before it drops the bricks, so the turn back to
            // level shows a sad face instead of a confident sound.
            if (isFalling)
            {
                MakeFace(bricksFallingExpressionSequence);
            }
            else
            {
                Say(confidentSoundId);
            }
        }
        else if (MathF.Abs(current - next) > noticeableAngleVariation && !isStressed && !isFalling)
        {
            Say(surprisedSoundId, rotationFacialExpressionSequence);
        }
    }

    private void Say(SoundId sound, FacialExpressionSequenceVo? face = null)
    {
        mainActor!.GetActorComponent<ISoundComponent>()?.PlaySoundOnSelf(sound);
        if (face != null)
        {
            MakeFace(face);
        }
    }

    private void MakeFace(FacialExpressionSequenceVo face) =>
        mainActor!.GetActorComponent<IFacialExpressionsComponent>()?.StartExpressionSequence(face);
}

/*
 * Keeps three things in step: whether the loop plays, the pitch of its bus and the turning of the
 * record. A drag runs through begin, dragging and end. The dragging handler only turns the record
 * to the finger; the update then reads the angle back and makes a pitch of it. Without a finger it
 * goes the other way, and the update turns the record by the current pitch. While a scratch runs,
 * the update does nothing and ResetPitch leaves the pitch alone.
 */
using System.Numerics;
using R3;

namespace Bravonauts.Mixing;

/// <summary>
/// A record on a canvas, complete in itself: it plays one of several loops, as fast as a finger turns it, and backwards too. The
/// canvas calls its handlers.
/// </summary>
public sealed class MixItUpMixerController : Component
{
    private const string Bus = "MixItUp_Music";
    private const float DegreesForPitchOne = 5;
    private const float SlowestPitch = 0.5f;
    private const float FastestPitch = 1.5f;
    private const float WiggleDegrees = 40;
    private const float WiggleSeconds = 0.17f;

    [Required] public MixItUpPlayButton? playButton;
    [Required] public Transform? recordTransform;

    /// <summary>A hand that points at the record when nobody plays.</summary>
    [Required] public Transform? rightHandTransform;

    /// <summary>Plays the loops.</summary>
    [Required] public AudioSource? musicSource;

    /// <summary>Sound groups of loops, at least one.</summary>
    public List<string> musicVariations = [];

    /// <summary>As fast as the music plays when nobody touches it: the first one counts.</summary>
    public List<float> pitches = [0.75f, 1, 1.25f];

    /// <summary>Degrees a second at pitch 1: the first one counts.</summary>
    public List<float> rotationSpeeds = [30, 50, 80];

    private readonly ObservableValue<bool> isActive = new();
    private readonly Subject<Unit> recordDragBegan = new();
    private readonly Subject<Unit> recordDragEnded = new();
    private float currentPitch = 1;
    private float currentRotationSpeed = 50;
    private float oldRecordRotation;
    private bool isDragging;
    private bool isScratching;
    private bool alternateTimeout;

    public ReadOnlyObservableValue<bool> IsActive => isActive;

    public Observable<Unit> RecordDragBegan => recordDragBegan;

    public Observable<Unit> RecordDragEnded => recordDragEnded;

    public void HandlePlayButtonTapped()
    {
        if (isActive.Value)
        {
            StopMusic();
        }
        else
        {
            PlayMusic();
        }
    }

    public void PlayMusic()
    {
        isActive.Value = true;
        playButton!.ToggleGraphic(true);
        // A source that already plays is left alone, so the loop doesn't start over.
        if (!musicSource!.IsPlaying)
        {
            musicSource.Play();
        }
    }

    public void StopMusic()
    {
        isActive.Value = false;
        playButton!.ToggleGraphic(false);
        musicSource!.Stop();
    }

    public void HandleRecordDragBegin()
    {
        recordDragBegan.OnNext(Unit.Default);
        // FollowRecord measures from here. Without it the first step would also count whatever the
        // record turned since the last drag.
        oldRecordRotation = recordTransform!.LocalEulerAngles.Z;
        if (!isActive.Value)
        {
            PlayMusic();
        }
    }

    public void HandleRecordDragging(PointerData finger)
    {
        // Set here and not at the begin, so that the end can tell a drag from a mere tap.
        isDragging = true;
        Vector3 way = finger.Hit.Point - recordTransform!.Position;
        recordTransform.Rotation = Rotations.FromTo(Vector3.UnitY, way with { Z = 0 });
    }

    public void HandleRecordDragEnd()
    {
        recordDragEnded.OnNext(Unit.Default);
        // A tap: no dragging came in between. The begin has already started the music, so this
        // gives a short scratch.
        if (!isDragging)
        {
            RecordScratch(longScratch: false);
            return;
        }

        isDragging = false;
        ResetPitch();
    }

    /// <summary>The hand beckons, or the record stirs: at every second call while it is silent.</summary>
    public void InvitationToPlay()
    {
        if (isActive.Value)
        {
            After.Seconds(0.25f).Subscribe(_ => RecordScratch(longScratch: true)).AddTo(this);
            Beckon();
            return;
        }

        if (alternateTimeout)
        {
            Vector3 angles = recordTransform!.LocalEulerAngles;
            new TweenSequence()
                .Append(recordTransform.RotateLocalTo(angles - new Vector3(0, 0, 25), 0.75f))
                .Append(recordTransform.RotateLocalTo(angles, 0.75f))
                .Ease(Ease.OutCubic);
        }

        alternateTimeout = !alternateTimeout;
    }

    public void RecordScratch(bool longScratch)
    {
        if (!isActive.Value)
        {
            PlayMusic();
            return;
        }

        // A second scratch would take an angle in mid wiggle for its middle.
        if (isScratching)
        {
            return;
        }

        isScratching = true;
        SetPitch(0);
        Vector3 angles = recordTransform!.LocalEulerAngles;
        var wiggle = new TweenSequence();
        for (int i = 0; i < (longScratch ? 8 : 4); i++)
        {
            // Swings to 40 degrees on either side of the first angle. The number of swings is
            // even, so the last one ends at -40, and the record turns on from there. Eight swings
            // take 1.36 seconds, four take 0.68.
            float side = i % 2 == 0 ? WiggleDegrees : -WiggleDegrees;
            wiggle.Append(recordTransform.RotateLocalTo(angles + new Vector3(0, 0, side), WiggleSeconds));
        }

        // Nothing but EndScratch clears isScratching. If it didn't run, the record would stand
        // still and every later scratch would be turned away.
        wiggle.Target(this).OnKill(EndScratch);
    }

    public void SetPitch(float newPitch)
    {
        if (newPitch != currentPitch)
        {
            currentPitch = newPitch;
            Stage.Get<SoundSystem>().Bus(Bus).Pitch = newPitch;
        }
    }

    public void ResetPitch()
    {
        currentRotationSpeed = rotationSpeeds[0];
        if (!isScratching)
        {
            SetPitch(pitches[0]);
        }
    }

    /// <summary>Never the one that the last toy of this kind played.</summary>
    public void RandomizeMusicLoop()
    {
        LastVariation last = Stage.Get<LastVariation>();
        int chosen = Rng.Range(0, musicVariations.Count);
        if (musicVariations[chosen] == last.Name)
        {
            // One step on, from the last loop round to the first. If there is only one loop, the
            // step leads back to it.
            chosen = (chosen + 1) % musicVariations.Count;
        }

        last.Name = musicVariations[chosen];
        // If no group has this name, the clip becomes null.
        musicSource!.clip = Stage.Get<SoundSystem>().FindGroup(last.Name)?.Variations[0].Clip;
    }

    protected override void OnWake()
    {
        musicSource!.loop = true;
        // SetPitch changes the bus and not the source, so the source has to play through this one.
        musicSource.bus = Bus;
        RandomizeMusicLoop();
    }

    protected override void OnUpdate()
    {
        if (isScratching)
        {
            return;
        }

        if (isDragging)
        {
            FollowRecord();
        }
        else if (isActive.Value)
        {
            // Minus turns it clockwise. After ResetPitch with the default lists that is 0.75 * 30
            // = 22.5 degrees a second.
            recordTransform!.Rotate(new Vector3(0, 0, -currentPitch * currentRotationSpeed * Time.Delta));
        }
    }

    /// <summary>Clockwise plays forward, back plays backwards, and held still it is silent.</summary>
    private void FollowRecord()
    {
        float rotation = recordTransform!.LocalEulerAngles.Z;
        float turned = -Rotations.DeltaAngle(oldRecordRotation, rotation) / DegreesForPitchOne;
        oldRecordRotation = rotation;
        // From 90 to 84 degrees in one frame gives 6 / 5 = 1.2. One degree gives 0.2, raised to
        // 0.5; 20 degrees give 4, cut to 1.5. Turning back gives the same with a minus. Zero needs
        // its own case, or the clamp would make 0.5 of it.
        SetPitch(turned == 0 ? 0 : MathF.CopySign(Math.Clamp(MathF.Abs(turned), SlowestPitch, FastestPitch), turned));
    }

    private void EndScratch()
    {
        // Must come before ResetPitch, which would otherwise leave the pitch at 0.
        isScratching = false;
        ResetPitch();
    }

    private void Beckon()
    {
        Transform hand = rightHandTransform!;
        TweenSequence beckoning = new TweenSequence().Append(hand.MoveLocalYTo(430, 0.35f));
        for (int i = 0; i < 7; i++)
        {
            // Seven swings, beginning and ending at 380. With the way up and the way back to 0 the
            // whole takes 2.25 seconds.
            beckoning.Append(hand.MoveLocalYTo(i % 2 == 0 ? 380 : 430, 0.2f));
        }

        beckoning.Append(hand.MoveLocalYTo(0, 0.5f));
    }

    /// <summary>
    /// Hangs on the stage and not on one toy, so the next toy can see what this one chose.
    /// </summary>
    private sealed class LastVariation : StageSystem
    {
        public string Name { get; set; } = "";
    }
}

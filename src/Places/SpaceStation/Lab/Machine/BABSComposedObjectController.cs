/*
 * Lets the child pick one of several toys, gather its look from the slots and have the finished
 * toy let out. Arrows and swipes go through Choose to ChangeProp, which swaps the toy on the
 * stand; slots feed UpdateData, which gathers their bricks in data and dresses the toy; the button
 * goes through TryReleaseProp to ReleaseProp. Both routines take time, so isChanging and
 * isCreatingProp keep them apart. A Reset that comes in between is noted in isResetWanted and made
 * up for when the running routine ends.
 */
using System.Collections;
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Effects;
using Bravonauts.Sounds;
using Bravonauts.Stories;
using R3;

namespace Bravonauts.Places.SpaceStation;

/// <summary>
/// The machine that makes a toy out of three bricks. It shows the toy on a stand, dressed in what its slots have got; when nothing
/// is missing, the great button lets it out. Nobody takes the toy away before. One thing is done after the other: a reset waits
/// until a toy is out.
/// </summary>
public sealed class BABSComposedObjectController : BusyActivity, IStory
{
    private const float SecondsBetweenSignals = 7;
    private const float ShortestSwipe = 30;
    private const float SecondsToShrink = 0.4f;

    /// <summary>What can be made, in its order.</summary>
    [Required] public List<MonoActor> actorList = [];

    /// <summary>The toy stands here until it is done.</summary>
    [Required] public Transform? spawnPoint;

    /// <summary>Each carries an <see cref="ITouchInputComponent"/>. What hangs above the last one moves with it.</summary>
    [Required] public SceneObject? chooseRightButton;
    [Required] public SceneObject? chooseLeftButton;
    [Required] public SceneObject? finalButton;
    [Required] public Transform? releasePoint;

    /// <summary>Shakes while it works.</summary>
    [Required] public Transform? machineTransform;
    public ParticleSystem? releaseParticleSystem;
    public ParticleSystem? onChangePropParticleSystem;
    [Required] public Transform? releaseHologram;

    /// <summary>Told once when it begins to rattle.</summary>
    public SceneEvent? onMachineActivatedSceneEvent;

    /// <summary>Is on as long as it works.</summary>
    [Required] public SceneEvent? onMachineWorkingSceneEvent;
    public Color activeButtonColor = Color.White;
    public Color inactiveButtonColor = Color.White;

    /// <summary>Seconds of half a hover, and its way.</summary>
    public float hoverDuration = 1.4f;
    public float hoverAmount = 0.14f;
    public Ease hoverEase = Ease.InOutSine;
    public float scalingDuration = 0.4f;
    public Ease scalingEase = Ease.OutBack;
    public float upHologramYPosition;
    public float downHologramYPosition;
    public float hologramVariationDuration = 0.4f;
    public Ease hologramVariationEasing = Ease.InOutSine;

    /// <summary>The slots.</summary>
    [Required] public List<BABSComposableBrickPartControlActivityAction> parts = [];
    public SoundData? onFinalButtonSignalSoundData;
    public SoundData? onPropChangedSoundData;
    public SoundData? onFinalButtonClickedSoundData;
    public List<SoundData> onMachineRattleSoundData = [];
    public List<SoundData> onPropReleasedSoundData = [];

    private readonly ObservableValue<bool> isCompleted = new();
    private readonly ObservableValue<bool> isCreatingProp = new();
    /// <summary>
    /// What the slots have given so far. It belongs to the machine and not to the toy, so another
    /// choice of toy keeps the look.
    /// </summary>
    private BABSBrickData data = new();
    private int currentIndex;
    /// <summary>
    /// The toy on the stand. Null while one is being swapped and once it has been let out, so Dress
    /// then does nothing.
    /// </summary>
    private Stay? shown;
    private bool isChanging;
    private bool isResetWanted;

    [Inject]
    private readonly ICameraShaker cameraShaker = null!;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <summary>All that the toy needs is there, and the button can be pressed.</summary>
    public ReadOnlyObservableValue<bool> IsCompleted => isCompleted;

    /// <summary>It lets a toy out.</summary>
    public ReadOnlyObservableValue<bool> IsCreatingProp => isCreatingProp;

    private Transform ButtonPost => finalButton!.Transform.Parent!;

    object? IStory.Progress => (currentIndex, parts.Count(static slot => !slot.IsFree));

    IEnumerable<object?>? IStory.Toys => [machineTransform, finalButton, .. parts.Select(static slot => slot.inputComponent)];

    /// <summary>
    /// Takes one property from a slot's brick. Null data changes nothing, and during a release
    /// bricks are ignored, since data then already belongs to the next toy.
    /// </summary>
    public void UpdateData((BABSBrickData? Data, BABSBrickProperty Property) part)
    {
        if (part.Data is not { } brick || isCreatingProp.Value)
        {
            return;
        }

        switch (part.Property)
        {
            case BABSBrickProperty.Color:
                data.SetColor(brick.Color);
                break;
            case BABSBrickProperty.Material:
                data.SetParticleSystem(brick.ExplosionParticleSystem, brick.LoopingParticleSystem);
                break;
            case BABSBrickProperty.Audio:
                data.SetAudio(brick.LoopingSoundGroup, brick.MainSoundGroup);
                break;
        }

        Dress();
        UpdateButton();
    }

    /// <summary>Back to a toy without any colour, and to empty slots.</summary>
    public void Reset()
    {
        // Both routines look after a noted reset: ChangeProp through GoOn, ReleaseProp by calling
        // Reset at its end.
        if (isCreatingProp.Value || isChanging)
        {
            isResetWanted = true;
            return;
        }

        isResetWanted = false;
        data = new BABSBrickData();
        UpdateButton();
        StartRoutine(ChangeProp(0));
        parts.ForEach(static slot => slot.Reset());
    }

    protected override void OnStart()
    {
        // The stand hovers, and the toy goes along as its child. Yoyo runs the same way back, so
        // one full hover takes twice hoverDuration, 2.8 seconds by default.
        spawnPoint!.MoveLocalTo(spawnPoint!.LocalPosition + new Vector3(0, hoverAmount, 0), hoverDuration)
            .Ease(hoverEase).LoopForever(TweenLoop.Yoyo);
        parts.ForEach(slot => slot.Data.Subscribe(UpdateData).AddTo(this));
        Clicks(chooseRightButton!).Subscribe(_ => Choose(1)).AddTo(this);
        Clicks(chooseLeftButton!).Subscribe(_ => Choose(-1)).AddTo(this);
        // A swipe counts by its sideways part: 45 gives 1, -45 gives -1, and 20 is too short.
        // Choose gets single steps.
        chooseRightButton!.Get<TouchInputComponent>()!.OnSwipe.Where(static way => MathF.Abs(way.X) > ShortestSwipe)
            .Subscribe(way => Choose(MathF.Sign(way.X))).AddTo(this);
        finalButton!.Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => TryReleaseProp()).AddTo(this);
        // StartWith gives the first signal as soon as the toy is complete; the next follow 7
        // seconds apart until it no longer is.
        isCompleted.While(static () => Every.Seconds(SecondsBetweenSignals).StartWith(Unit.Default))
            .Subscribe(_ => SignalButton()).AddTo(this);
        UpdateButton();
        CreateNewObject();
    }

    private static Observable<Unit> Clicks(SceneObject button) => button.Get<ITouchInputComponent>()!.OnPointerClick.AsUnitObservable();

    private void Choose(int way)
    {
        if (!isCreatingProp.Value && !isChanging)
        {
            StartRoutine(ChangeProp(way));
        }
    }

    private void CreateNewObject()
    {
        MonoActor toy = actorList[currentIndex].Spawn(spawnPoint!.Position, Quaternion.Identity, spawnPoint);
        toy.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
        toy.Transform.LocalScale = Vector3.Zero;
        toy.Transform.ScaleTo(1, scalingDuration).Ease(scalingEase);
        toy.SwitchWalkingOff();
        shown = TakeIn(toy);
        shown.Mark(Traits.Resident);
        Dress();
    }

    private void Dress() => shown?.Actor.GetActorComponent<IBABSPropDataUpdaterComponent>()?.UpdateData(data);

    private void UpdateButton()
    {
        isCompleted.Value = data.IsComplete;
        finalButton!.GetInChildren<MeshRenderer>()!.Material!.Color = data.IsComplete ? activeButtonColor : inactiveButtonColor;
    }

    private void SignalButton()
    {
        // Brings a running tween to its end first, so that the punch starts from the post's rest
        // and not from a half-turned pose.
        ButtonPost.CompleteTweens();
        ButtonPost.PunchRotation(new Vector3(0, 0, 30), 0.8f, vibrato: 10);
        Play(onFinalButtonSignalSoundData);
    }

    private IEnumerator ChangeProp(int way)
    {
        isChanging = true;
        if (shown is { } old)
        {
            Transform toy = ((Component)old.Actor).Transform;
            onChangePropParticleSystem?.Burst(toy.Position + new Vector3(0, 0.3f, 0), Quaternion.Identity);
            // Cleared before the wait, so that a brick arriving meanwhile doesn't dress the
            // shrinking toy. Data keeps it, and CreateNewObject dresses the next toy with it.
            shown = null;
            yield return toy.ScaleTo(0, 0.15f);
            old.Actor.DestroyIt();
        }

        Play(onPropChangedSoundData);
        // Adding the count keeps the sum from going negative: with 3 toys, a step of -1 from 0
        // gives (0 - 1 + 3) % 3 = 2, and a step of 1 from 2 gives 6 % 3 = 0. The list mustn't be
        // empty.
        currentIndex = (currentIndex + way + actorList.Count) % actorList.Count;
        CreateNewObject();
        // Must be off before GoOn, or Reset would merely note itself again.
        isChanging = false;
        GoOn();
    }

    private void TryReleaseProp()
    {
        if (data.IsComplete && !isChanging)
        {
            StartRoutine(ReleaseProp());
            return;
        }

        ButtonPost.CompleteTweens();
        ButtonPost.ShakePosition(new Vector3(0.2f, 0, 0), 0.5f, 10, 90);
    }

    /// <summary>
    /// Takes about 3.1 seconds until the toy is out: 0.2 before the rattle, 2.5 of work and 0.4 of
    /// shrinking.
    /// </summary>
    private IEnumerator ReleaseProp()
    {
        // Set before the slots are emptied, so that whatever they send doesn't reach the fresh
        // data or change the toy's look.
        isCreatingProp.Value = true;
        data = new BABSBrickData();
        UpdateButton();
        parts.ForEach(static slot => slot.ConsumeBrick());
        sceneEvents.StartEvent(onMachineWorkingSceneEvent!);
        Play(onFinalButtonClickedSoundData);
        yield return Wait.Seconds(0.2f);

        if (onMachineActivatedSceneEvent != null)
        {
            sceneEvents.OneShot(onMachineActivatedSceneEvent);
        }

        onMachineRattleSoundData.ForEach(Play);
        ObjectShake.Shake(machineTransform!, 2, 0.5f, 5, 0.5f);
        cameraShaker.ShakeCamera(2, 1, fadeOut: true, Ease.OutQuad);
        releaseParticleSystem?.Play();
        // Delayed by 2 seconds and 0.4 long by default, the rise is over just before the wait of
        // 2.5 ends.
        releaseHologram!.MoveLocalTo(releaseHologram!.LocalPosition with { Y = upHologramYPosition }, hologramVariationDuration)
            .Ease(hologramVariationEasing).Delay(2);
        yield return Wait.Seconds(2.5f);

        releaseParticleSystem?.Stop();
        // Can't be null: the release begins with no swap running, and Choose and Reset start none
        // while isCreatingProp is on.
        Stay made = shown!;
        Transform toy = ((Component)made.Actor).Transform;
        yield return toy.ScaleTo(0, SecondsToShrink);

        // Moved while its size is zero, so the jump can't be seen. Without a parent it no longer
        // hovers with the stand.
        toy.SetParent(null);
        toy.Position = releasePoint!.Position;
        toy.ScaleTo(1, SecondsToShrink).Ease(Ease.OutBack);
        onChangePropParticleSystem?.Burst(toy.Position + new Vector3(0, 0.3f, -0.2f), Quaternion.Identity);
        releaseHologram!.MoveLocalTo(releaseHologram!.LocalPosition with { Y = downHologramYPosition }, hologramVariationDuration)
            .Ease(hologramVariationEasing).Delay(SecondsToShrink);
        sceneEvents.EndEvent(onMachineWorkingSceneEvent!);
        onPropReleasedSoundData.ForEach(Play);
        // Forgotten before Reset, whose ChangeProp would otherwise shrink and destroy the toy just
        // let out. isCreatingProp goes off first too, or Reset would only be noted.
        shown = null;
        made.Free();
        isCreatingProp.Value = false;
        Reset();
    }

    private void GoOn()
    {
        if (isResetWanted)
        {
            Reset();
        }
    }

    private void Play(SoundData? sound)
    {
        if (sound != null)
        {
            audioService.PlaySoundData(sound);
        }
    }
}

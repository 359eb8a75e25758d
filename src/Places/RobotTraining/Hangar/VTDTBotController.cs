using Bravonauts.BrickBuilding;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>
/// Leads between the two halves of the hangar: here the child builds the robot, there the robot stands before something made of
/// bricks, which it may blast to bits.
/// </summary>
public sealed class VTDTBotController : Component
{
    private const float SecondsOfWay = 2;
    private const float SecondsBeforeBuilding = 0.2f;
    private const float SecondsBetweenPrompts = 8;

    [Required] public List<BapStructure> structures = [];
    [Required] public BuildYourOwnController? controller;

    /// <summary>The camera's way from the robot to the bricks.</summary>
    [Required] public List<Transform> cameraPositions = [];

    /// <summary>How the camera is turned here and there.</summary>
    [Required] public Transform? botBuildCameraPos;
    [Required] public Transform? buildAndPlayCameraPos;

    /// <summary>What the camera follows.</summary>
    [Required] public Transform? followCameraTargetObject;

    /// <summary>Before the bricks, and before the robot; none to leave the camera as it is.</summary>
    public float? botCameraFov;
    public float? mainCameraFov;

    /// <summary>Is shown only before the bricks, and leads back.</summary>
    public SceneObject? moveToBotBuildButton;

    /// <summary>Is shown only before the robot.</summary>
    public SceneObject? goBackButton;
    [Required] public TouchInputComponent? moveToBuildAndPlayButton;
    [Required] public TouchInputComponent? getNewStructureButton;
    [Required] public Transform? botTransform;
    public Transform? cogBotTransform;
    public Transform? secondaryCogTransform;
    public SoundData? moveToBotBuildSound;
    public SoundData? moveToBuildAndPlaySound;
    public SoundData? setNewStructureSound;
    public SoundData? wobblePromptSound;

    private readonly ObservableValue<bool> inBuildAndPlay = new();
    private Vector3[] path = [];
    private BapStructure? activeStructure;

    [Inject]
    private readonly IAudioService audioService = null!;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    /// <summary>The robot stands before the bricks.</summary>
    public ReadOnlyObservableValue<bool> InBuildAndPlay => inBuildAndPlay;

    public IReadOnlyList<BapStructure> Structures => structures;

    public void MoveToBuildAndPlay()
    {
        Travel(path, buildAndPlayCameraPos!, seconds: 1.5f, delay: 0.5f, botCameraFov);
        Turn(robot: -90, delay: 0.1f);
        Play(moveToBuildAndPlaySound);

        // One that is still being swept away can't come back yet.
        activeStructure ??= structures.Find(static structure => structure.BuildStructure());
        inBuildAndPlay.Value = true;
    }

    public void MoveToBotBuilding()
    {
        Travel([.. path.Reverse()], botBuildCameraPos!, seconds: 1.2f, delay: 0.2f, mainCameraFov);
        Turn(robot: 0, delay: 1);
        Play(moveToBotBuildSound);
        if (activeStructure?.DestroyStructure() == true)
        {
            activeStructure = null;
        }

        inBuildAndPlay.Value = false;
    }

    public void DestroyAndBuildStructure()
    {
        if (activeStructure?.DestroyStructure() == false)
        {
            return;
        }

        Play(setNewStructureSound);
        BapStructure next = structures[(activeStructure == null ? 0 : structures.IndexOf(activeStructure) + 1) % structures.Count];
        activeStructure = next;
        After.Seconds(SecondsBeforeBuilding).Subscribe(_ => next.BuildStructure()).AddTo(this);
    }

    protected override void OnStart()
    {
        path = [.. cameraPositions.Select(static point => point.Position)];
        inBuildAndPlay.Subscribe(isThere =>
        {
            moveToBotBuildButton?.SetActive(isThere);
            goBackButton?.SetActive(!isThere);
        }).AddTo(this);
        moveToBuildAndPlayButton!.OnPointerDown.Where(_ => !inBuildAndPlay.Value).Subscribe(_ => MoveToBuildAndPlay()).AddTo(this);
        getNewStructureButton!.OnPointerDown.Where(_ => inBuildAndPlay.Value).Subscribe(_ => DestroyAndBuildStructure()).AddTo(this);

        // Whoever is busy with bricks needs no new ones.
        inBuildAndPlay
            .While(() => controller!.OnBrickPickedUp.AsUnitObservable().StartWith(Unit.Default)
                .Select(static _ => Every.Seconds(SecondsBetweenPrompts)).Switch())
            .Subscribe(_ => Prompt())
            .AddTo(this);
    }

    private void Prompt()
    {
        Play(wobblePromptSound);
        getNewStructureButton!.Transform.PunchRotation(new Vector3(15, 0, 0), 0.6f, vibrato: 10, elasticity: 1);
    }

    private void Travel(Vector3[] way, Transform view, float seconds, float delay, float? fieldOfView)
    {
        // Somebody may turn back halfway.
        followCameraTargetObject!.KillTweens();
        followCameraTargetObject!.MoveAlong(way, SecondsOfWay, PathType.CatmullRom);
        followCameraTargetObject!.RotateTo(view.EulerAngles, seconds).Delay(delay);
        if (fieldOfView is { } angle)
        {
            Tweens.Value(() => mainCamera.fieldOfView, value => mainCamera.fieldOfView = value, angle, SecondsOfWay)
                .Target(followCameraTargetObject!);
        }
    }

    private void Turn(float robot, float delay)
    {
        foreach ((Transform? part, float angle) in new[] { (botTransform, robot), (cogBotTransform, robot), (secondaryCogTransform, -robot) })
        {
            part?.KillTweens();
            part?.RotateLocalTo(new Vector3(0, angle, 0), 1).Delay(delay);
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

/// <summary>One hears bricks come and go.</summary>
public sealed class VTDTStructureAudioController : Component
{
    [Required] public VTDTBotController? botController;
    public SoundData? buildStructureSoundData;
    public SoundData? destroyStructureSoundData;

    [Inject]
    private readonly IAudioService audioService = null!;

    protected override void OnStart()
    {
        foreach (BapStructure structure in botController!.Structures)
        {
            structure.OnBuild.Subscribe(_ => Play(buildStructureSoundData)).AddTo(this);
            structure.SweepBegun.Subscribe(_ => Play(destroyStructureSoundData)).AddTo(this);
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

/// <summary>Looks at the child, wherever it is.</summary>
[RunOrder(LateUpdate = LateOrder.Followers)]
public sealed class AlwaysFaceCameraComponent : Component
{
    [Required] public Camera? mainCamera;

    protected override void OnLateUpdate() => Transform.Rotation = Rotations.Look(mainCamera!.Transform.Position - Transform.Position);
}

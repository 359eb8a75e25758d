using Bravonauts.BrickBuilding;
using Bravonauts.Sounds;
using R3;

namespace Bravonauts.Places.ValorixAcademy;

/// <summary>Builds what is balanced: a row of big bricks that fall into the hero's hands.</summary>
public sealed class ThuddBalancePlinthCreator : Component
{
    private const int StudsOfPart = 4;

    /// <summary>A template.</summary>
    [Required] public BuildYourOwnBrick? plinthPart;
    [Required] public Transform? parent;

    /// <summary>How many.</summary>
    public int brickParts;

    /// <summary>By how many parts the row lies askew, to the left.</summary>
    public int plinthOffset;
    [Required] public BuildYourOwnController? controller;
    public float fallHeight;
    public float fallDuration;
    public Ease fallEase;

    /// <summary>The later the catch is heard, the less this is.</summary>
    public float catchPlinthSoundOffset = -0.2f;
    public string plinthCatchSoundGroup = "sfx_Zbv_va_thuddbalance_plinth_lands_on_thudd";

    /// <summary>The parts take these colours in turn.</summary>
    public List<Color> colors = [Color.White];

    // For those who tune the game.
    public Slider? brickPartsSlider;
    public Slider? plinthOffsetSlider;
    public Button? plinthCreationButton;
    public Label? brickPartsText;
    public Label? plinthOffsetText;

    [Inject]
    private readonly IAudioService audioService = null!;

    public int PlinthSize => brickParts;

    public int PlinthOffset => plinthOffset;

    public void SetPlinthSize(float value)
    {
        brickParts = (int)value;
        brickPartsText?.text = $"Plinth Size: {brickParts}";
    }

    public void SetPlinthOffset(float value)
    {
        plinthOffset = (int)value;
        plinthOffsetText?.text = $"Plinth Offset: {plinthOffset}";
    }

    /// <summary>Emits for each part that has landed. They fall when somebody subscribes.</summary>
    public Observable<Unit> CreatePlinth()
    {
        controller!.basePlates.ForEach(static part => part.SceneObject.Destroy());
        controller.basePlates.Clear();
        float width = controller.Byo_Settings.GridXUnit * StudsOfPart;
        List<Transform> parts = [];
        for (int i = 0; i < brickParts; i++)
        {
            BuildYourOwnBrick part = plinthPart!.SceneObject.Spawn(parent).Get<BuildYourOwnBrick>()!;
            part.Transform.LocalPosition = new Vector3(width * (brickParts - 1) / 2 - width * (i + plinthOffset), fallHeight, 0);
            part.Transform.LocalEulerAngles = new Vector3(0, 180, 0);
            part.SetBrickColor(colors[i % colors.Count]);
            part.Setup(controller);
            controller.basePlates.Add(part);
            parts.Add(part.Transform);
        }

        After.RealSeconds(fallDuration - catchPlinthSoundOffset)
            .Subscribe(_ => audioService.PlaySoundGroup(plinthCatchSoundGroup, Vector3.Zero)).AddTo(this);
        return Cold.Defer(() => Observable.Merge(parts.ConvertAll(part =>
            part.MoveLocalYTo(0, fallDuration).Ease(fallEase).ToObservable(emitOnKill: true).Take(1).AsUnitObservable())))
            .Do(onCompleted: _ => BYO_GridLogic.SetPeggedGridCells(controller, null, BYO_BrickDragState.None));
    }

    protected override void OnStart()
    {
        if (brickPartsSlider != null && plinthOffsetSlider != null && plinthCreationButton != null)
        {
            Own(brickPartsSlider.onChanged.Listen(SetPlinthSize));
            Own(plinthOffsetSlider.onChanged.Listen(SetPlinthOffset));
            Own(plinthCreationButton.onClick.Listen(() => CreatePlinth().Subscribe().AddTo(this)));
        }
    }
}

using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A car that comes to be washed and charged. It brings its driver, and takes him along when it leaves for good.</summary>
internal sealed partial class Car : Component, IPointerDownHandler
{
    private const float SecondsToLean = 0.15f;
    private const float FastestStroke = 10;

    /// <summary>It rocks when a finger touches it.</summary>
    private const float RockingSpeed = 14;

    [Required] public Animator? animator;
    [Required] public SudsySurface? sudsySurface;
    [Required] public DirtSurface? dirtSurface;

    /// <summary>Its charging port. What comes and goes there calls <see cref="SetChargingActive"/>.</summary>
    [Required] public SnapPeg? fillHoleSnapPeg;
    [Required] public Transform? carCenterPointRef;

    /// <summary>Full at 1.</summary>
    public float chargeLevel = 1;
    [Required] public Renderer? bodyRenderer;
    [Required] public ChargingProgressPanel? chargingProgressPanel;
    [Required] public SnapPeg? driverSitPeg;

    /// <summary>It gets one of these; without any it keeps its own.</summary>
    public Color[] colorPalette = [];

    /// <summary>Each carries a <see cref="Civilian"/>.</summary>
    public SceneObject[] civiliansPrefabs = [];
    public string beepClipName = "";
    public FlashingLights? flashingLights;

    private static readonly ShaderProperty PaintColor = new("_Color");
    private static readonly AnimatorName BendName = "bend";

    private float bendValue;
    private float bendChangeVelocity;
    private float targetBendValue;
    private Color bodyColor = Color.White;

    public float DirtLevel => dirtSurface!.DirtLevel;

    public float SudsLevel => sudsySurface!.SudsLevel;

    public float ChargeLevel => chargeLevel;

    public bool IsCharging { get; private set; }

    public SnapPeg FillHoleSnapPeg => fillHoleSnapPeg!;

    public SudsySurface SudsySurface => sudsySurface!;

    /// <summary>Where water is aimed at.</summary>
    public Transform CarCenterPointRef => carCenterPointRef!;

    public SnapPeg DriverSitPeg => driverSitPeg!;

    public Civilian? DriverBrickling { get; private set; }

    public void SetChargeLevel(float c) => chargeLevel = c;

    public void GenerateDirt() => dirtSurface!.GenerateDirt();

    public bool IsVisible() => bodyRenderer!.IsSeen;

    /// <summary>The suds tell of every stroke of the brush: the car leans against it, and the dirt comes off.</summary>
    public void HandleBrushPhysicalDrag(Vector3 brushVelocity, Vector3 brushHeadPos)
    {
        targetBendValue = Math.Clamp(-brushVelocity.X / FastestStroke, -1, 1);
        dirtSurface!.HandleBrushDrag(brushVelocity, brushHeadPos);
    }

    public void OnPointerDown(PointerData eventData)
    {
        bendChangeVelocity += RockingSpeed;
        CarServiceActivityController.Instance?.CarPointerDown(this, eventData);
    }

    // Dirt and suds call these when water reaches them and finds nothing left.
    public void SudsWashedAway()
    {
        Log.Info("SudsWashedAway");
        ShineIfClean(dirtSurface!.GetActiveParticlesCount());
    }

    public void DirtWashedAway()
    {
        Log.Info("DirtWashedAway");
        ShineIfClean(sudsySurface!.GetActiveParticlesCount());
    }

    public void ItemAttachedToDriverSitPeg(SceneObject? itemGO, SnapPeg snapPeg) => LetDrive(itemGO, true);

    public void ItemRemovedFromDriverSitPeg(SceneObject? itemGO, SnapPeg snapPeg) => LetDrive(itemGO, false);

    protected override void OnWake() => engineSoundController = Get<EngineSoundController>()!;

    protected override void OnStart()
    {
        if (colorPalette.Length > 0)
        {
            PaintBody(colorPalette[Rng.Range(0, colorPalette.Length)]);
        }

        DriverSitPeg.OnItemAttach.Listen(ItemAttachedToDriverSitPeg);
        DriverSitPeg.OnItemRemove.Listen(ItemRemovedFromDriverSitPeg);
        SceneObject driver = civiliansPrefabs[Rng.Range(0, civiliansPrefabs.Length)].Spawn(Transform.Position, Transform.Rotation);
        DriverBrickling = driver.Get<Civilian>()!;
        DriverBrickling.AttachToPeg(DriverSitPeg);
    }

    protected override void OnUpdate()
    {
        bendValue = SmoothDamp.Float(bendValue, targetBendValue, ref bendChangeVelocity, SecondsToLean);
        animator!.SetFloat(BendName, bendValue);
        targetBendValue = 0;
    }

    private static void LetDrive(SceneObject? item, bool drives)
    {
        if (item?.Get<Brickling>() is { } driver)
        {
            driver.Animator.SetBool("isSitting", drives);
            driver.Animator.SetBool("isDrivingCar", drives);
        }
    }

    private void PaintBody(Color color)
    {
        bodyColor = color;
        Tint(color);
    }

    private void Tint(Color color) => bodyRenderer!.Overrides.SetColor(PaintColor, color);

    private void ShineIfClean(int leftOnOtherSurface)
    {
        if (leftOnOtherSurface == 0)
        {
            dirtSurface!.DoGlitterAnimation();
            CarServiceActivityController.Instance?.CarWashedClean(this);
        }
    }
}

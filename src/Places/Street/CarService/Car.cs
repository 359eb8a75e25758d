using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A car that comes to be washed and charged.</summary>
internal sealed partial class Car : Component, IPointerDownHandler
{
    [Required] public Animator? animator;
    [Required] public SudsySurface? sudsySurface;
    [Required] public DirtSurface? dirtSurface;
    [Required] public SnapPeg? fillHoleSnapPeg;
    [Required] public Transform? carCenterPointRef;
    public float chargeLevel = 1;
    [Required] public Renderer? bodyRenderer;
    [Required] public ChargingProgressPanel? chargingProgressPanel;
    [Required] public SnapPeg? driverSitPeg;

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

    /// <summary>The suds tell of every stroke of the brush: the car leans against it, and the dirt comes off.</summary>
    public void HandleBrushPhysicalDrag(Vector3 brushVelocity, Vector3 brushHeadPos) => dirtSurface!.HandleBrushDrag(brushVelocity, brushHeadPos);

    public void OnPointerDown(PointerData eventData) => CarServiceActivityController.Instance?.CarPointerDown(this, eventData);
}

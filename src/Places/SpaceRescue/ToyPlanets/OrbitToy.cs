using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Something that goes round a planet by itself. A finger stops it, flicks it, or sends it off the other way with a tap;
/// then it settles into its own pace again. When the planet is spun it goes faster.
/// </summary>
internal abstract class OrbitToy : Component
{
    /// <summary>After a tap, in degrees a second.</summary>
    protected const float TappedSpeed = 180;

    /// <summary>So often the speed of a finger is measured.</summary>
    protected const float SecondsBetweenSamples = 0.05f;

    private const float ChangePerSecond = 45;

    /// <summary>Degrees a second.</summary>
    public float orbitSpeed = 10;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private float defaultOrbitSpeed;
    private float orbitSpeedAtPointerDown;
    private float extraOrbitSpeed;
    private Routine? doing;

    protected Camera MainCam => mainCam;

    protected bool IsHeldByFinger { get; private set; }

    protected float DefaultOrbitSpeed => defaultOrbitSpeed;

    protected abstract float LongestSettling { get; }

    protected float WholeSpeed => orbitSpeed + extraOrbitSpeed;

    private float Backwards => orbitSpeedAtPointerDown >= 0 ? -TappedSpeed : TappedSpeed;

    /// <summary>From the planet's own spin.</summary>
    public void SetExtraOrbitSpeed(float value) => extraOrbitSpeed = value;

    public void HandlePointerDown()
    {
        doing?.Stop();
        (IsHeldByFinger, orbitSpeedAtPointerDown, orbitSpeed) = (true, orbitSpeed, 0);
    }

    public virtual void HandleTap()
    {
        IsHeldByFinger = false;
        orbitSpeed = Backwards;
        Do(Settle());
    }

    protected void HandleDragBegin(PointerData data) => Do(Drag(data));

    protected void HandleDragEnd()
    {
        IsHeldByFinger = false;
        if (IsTooSlow)
        {
            orbitSpeed = -Backwards;
        }

        Do(Settle());
    }

    /// <summary>A finger that let go so gently didn't mean to stop it.</summary>
    protected abstract bool IsTooSlow { get; }

    protected abstract IEnumerator Drag(PointerData finger);

    /// <param name="share">From 0 when it was let go to 1 in its own orbit.</param>
    protected virtual void SettleStep(float share) { }

    protected virtual void BeginSettling() { }

    protected override void OnWake()
    {
        defaultOrbitSpeed = orbitSpeed;
        InputHandler finger = Get<InputHandler>() ?? SceneObject.Add<InputHandler>();
        finger.onPointerDown.Listen(_ => HandlePointerDown());
        finger.onPointerClick.Listen(_ => HandleTap());
        finger.onDragBegin.Listen(HandleDragBegin);
        finger.onDragEnd.Listen(_ => HandleDragEnd());
    }

    protected override void OnEnable() => (orbitSpeed, extraOrbitSpeed, IsHeldByFinger) = (defaultOrbitSpeed, 0, false);

    private void Do(IEnumerator what)
    {
        doing?.Stop();
        doing = StartRoutine(what);
    }

    private IEnumerator Settle()
    {
        BeginSettling();
        float start = orbitSpeed;
        float target = start >= 0 ? MathF.Abs(defaultOrbitSpeed) : -MathF.Abs(defaultOrbitSpeed);
        float duration = Math.Clamp(MathF.Abs(target - start) / ChangePerSecond, 2, LongestSettling);
        for (float elapsed = 0; elapsed < duration; elapsed += Time.Delta)
        {
            float share = quillory.Easing.Quadratic.InOut(elapsed / duration);
            orbitSpeed = float.Lerp(start, target, share);
            SettleStep(share);
            yield return null;
        }

        orbitSpeed = target;
        SettleStep(1);
    }
}

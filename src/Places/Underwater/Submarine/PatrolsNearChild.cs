using R3;

namespace Bravonauts.Places.Underwater;

/// <summary>
/// The submarine makes its laps as high above the sand as the child is, and changes its height when nobody sees it. Else who plays near the
/// surface would never meet it.
/// </summary>
internal sealed class PatrolsNearChild : Component
{
    private const float SecondsBetweenLooks = 1;

    /// <summary>So far the child may be above or below it.</summary>
    private const float Near = 7;

    /// <summary>Over the laps at the reef. Any higher it would fly.</summary>
    private const float Highest = 39;

    [Required] public SubmarinePatrolController? patrol;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private IAnchoringComponent body = null!;
    private float height;

    protected override void OnStart()
    {
        body = Get<IAnchoringComponent>()!;
        Every.Seconds(SecondsBetweenLooks).Where(_ => patrol!.IsOnPatrol.Value).Subscribe(_ => Follow()).AddTo(this);
    }

    private void Follow()
    {
        float wanted = Math.Clamp(mainCamera.Transform.Position.Y - UnderwaterScene.LowestEye, 0, Highest);
        Vector3 way = new(0, wanted - height, 0);
        if (MathF.Abs(way.Y) > Near && !Corners.AreSeen(body, mainCamera) && !Corners.AreSeen(body, mainCamera, way))
        {
            height = wanted;
            patrol!.MoveLap(way);
        }
    }
}

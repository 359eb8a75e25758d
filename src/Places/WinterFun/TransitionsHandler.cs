using System.Collections;
using quillory.prototyping_V2;

namespace Bravonauts.Places.WinterFun;

/// <summary>
/// Where the picture goes, there the heroes belong. Who is not to be seen yet comes in from the side on which he was.
/// </summary>
internal sealed class TransitionsHandler : Component
{
    private const float StepsIn = 3;
    private const float StepsApart = 1.7f;
    private const float GroundReach = 10;
    private const float LeastWayToRun = 5;
    private const float SecondsBetweenLooks = 0.5f;

    [Required] public DynamicCamera? dynamicCamera;
    public List<Character> heroCharacters = [];

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private CameraFocusPoint? prevFocusPoint;
    private int numberOfChange;

    public void HandleCameraFocusChange(CameraFocusPoint newCameraFocusPoint)
    {
        ActivityController? newActivity = newCameraFocusPoint.GetInParents<ActivityController>();
        heroCharacters.ForEach(hero => hero.ChangeCurrentActivity(newActivity));
        numberOfChange++;
        if (prevFocusPoint != null)
        {
            dynamicCamera!.WaitForSettle(BringIn);
        }

        prevFocusPoint = newCameraFocusPoint;
    }

    private void BringIn()
    {
        float stepsIn = StepsIn;
        foreach (Character hero in heroCharacters)
        {
            if (hero.Transform != dynamicCamera!.TargetTransform && !hero.IsDragged && !Utils.IsVisibleByCamera(hero.Transform.Position, mainCam))
            {
                BringIn(hero, stepsIn);
                stepsIn += StepsApart;
            }
        }
    }

    private void BringIn(Character hero, float stepsIn)
    {
        Transform camera = mainCam.Transform;
        Vector3 away = hero.Transform.Position - camera.Position;
        bool isFromRight = camera.Forward.Z * away.X - camera.Forward.X * away.Z > 0;
        Log.Info($"{hero}, fromRight: {isFromRight}");
        Vector3 place = hero.Transform.Position with { Y = 0 };
        Vector3 edge = isFromRight ? Utils.ScreenRightPosition(mainCam, place) : Utils.ScreenLeftPosition(mainCam, place);
        if (Stage.Get<NavigationWorld>().TryFindNearest(edge, GroundReach, out Vector3 ground))
        {
            edge = ground;
        }

        // Whatever he was in the middle of, he is taken out of it.
        hero.StandAt(edge);
        StartRoutine(ComeIn(hero, edge + new Vector3(isFromRight ? -stepsIn : stepsIn, 0, 0), numberOfChange));
    }

    /// <summary>Somebody may throw something at him as soon as he shows his nose. Then he walks on.</summary>
    private IEnumerator ComeIn(Character hero, Vector3 place, int number)
    {
        do
        {
            hero.GoToDestination(place, minRunningDistance: LeastWayToRun);
            do
            {
                yield return Wait.Seconds(SecondsBetweenLooks);
            }
            while (!hero.IsIdle() && number == numberOfChange);
        }
        while (number == numberOfChange && !hero.IsDragged && !Utils.IsVisibleByCamera(hero.Transform.Position, mainCam));
    }
}

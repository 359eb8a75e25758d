using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>Lets people stroll along the pavement from one end of the street to the other. Corners may borrow them.</summary>
internal sealed class Pedestrians : ActivityController
{
    private const float Stride = 5;

    /// <summary>So far from their next goal they have come to the end of the street.</summary>
    private const float Arrived = 1;
    private const float KeepsRight = 0.5f;

    /// <summary>So far beside the picture nobody sees them come, as a share of its width.</summary>
    private const float OutOfSight = 0.05f;

    /// <summary>Each carries a <see cref="Civilian"/>.</summary>
    public SceneObject[] pedestrianPrefabs = [];
    [Required] public BezierRibbon? path;

    /// <summary>Twice the seconds from one to the next.</summary>
    public float spawnSpread = 40;

    [Inject("main")]
    private readonly Camera mainCam = null!;

    private readonly List<Civilian> pedestriansList = [];
    private int pointer;

    /// <summary>In the order in which they came.</summary>
    public IReadOnlyList<Civilian> PedestriansList => pedestriansList;

    public Civilian SpawnNewPedestrian() => SpawnNewPedestrian(RandomSide());

    /// <param name="leftOrRight">−1 for who comes from the left, 1 from the right.</param>
    public Civilian SpawnNewPedestrian(int leftOrRight)
    {
        Ray edge = mainCam.ViewportRay(new Vector2(0.5f + leftOrRight * (0.5f + OutOfSight), 0.5f));
        Ray way = Utils.EvaluateRayAgainstLineProjection(edge, path!.Spline.Points);
        SceneObject made = pedestrianPrefabs[pointer].Spawn(way.Origin, Rotations.Look(way.Direction with { Y = 0 } * -leftOrRight));
        pointer = (pointer + 1) % pedestrianPrefabs.Length;
        if (pointer == 0)
        {
            Rng.Shuffle(pedestrianPrefabs);
        }

        Civilian civilian = made.Get<Civilian>()!;
        civilian.HandleActivityChange(this);
        civilian.DragAndConnectAgent.OnPointerClick.Listen(_ => GreetInPassing(civilian));
        made.Get<NavAgent>()!.Warp(way.Origin);
        NextCivilianAction(civilian);
        pedestriansList.Add(civilian);
        return civilian;
    }

    public override void NextCivilianAction(Brickling character)
    {
        if (character is Civilian civilian)
        {
            BricklingWalkPath(civilian);
        }
    }

    public void DestroyPedestrian(Civilian civilian)
    {
        pedestriansList.Remove(civilian);
        civilian.SceneObject.Destroy();
    }

    protected override void OnStart()
    {
        Rng.Shuffle(pedestrianPrefabs);
        StartRoutine(PedestrianSpawnCoroutine());
    }

    private static int RandomSide() => Rng.Range(0, 2) * 2 - 1;

    private void GreetInPassing(Civilian civilian)
    {
        civilian.LookingController.SetTemporaryObjectOfInterest(mainCam.Transform);
        civilian.Animator.SetTrigger("Wave");
    }

    private void BricklingWalkPath(Civilian civilian)
    {
        float speed = Rng.Range(0.9f, 1.3f);
        civilian.MaxWalkSpeed = speed;

        // Who was put down looks at the child and has no way yet.
        float ahead = civilian.Transform.Forward.X;
        int way = MathF.Abs(ahead) < 0.01f ? RandomSide() : MathF.Sign(ahead);
        Vector3 place = civilian.Transform.Position;
        Vector3 target = Utils.FindClosestPointOnPath(place + new Vector3(way * Stride, 0, 0), path!.Spline.Points)
            + civilian.Transform.Right * KeepsRight;
        if (Vector3.Distance(target, place) < Arrived)
        {
            DestroyPedestrian(civilian);
            return;
        }

        // Usually the next stride begins before this one ends. Who first had to climb off something has missed that.
        civilian.GoToDestination(target, () => NextCivilianAction(civilian), minRunningDistance: 10);
        civilian.DoAfter(0.8f * Stride / speed, () => NextCivilianAction(civilian), interruptAICoroutine: false);
    }

    private IEnumerator PedestrianSpawnCoroutine()
    {
        while (true)
        {
            SpawnNewPedestrian();
            yield return Wait.Seconds(spawnSpread / 2);
        }
    }
}

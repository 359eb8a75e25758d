using System.Numerics;
using Bravonauts.Commanded;
using Bravonauts.InView;
using quillory.prototyping;
using R3;

namespace Rehearsals;

/// <summary>Complains when a commanded figure hangs in the air, or stands where it is hardly to be seen.</summary>
internal sealed class CommandedWatch : Component
{
    private const float SecondsBetweenLooks = 0.25f;
    private const float LongestHang = 3;

    /// <summary>Whoever is under way up there, or waits on jets, may do so for a while: so much more slowly the time counts.</summary>
    private const float FlightShare = 0.2f;
    private const float NoticeableStep = 0.05f;
    private const float NoticeableGap = 0.15f;

    /// <summary>Who stands by a thing on the ground, or by a wall, has no free ground right under the feet.</summary>
    private const float Beside = 1;
    private const float Deepest = -0.2f;
    private const float Abyss = -1000;

    private readonly Dictionary<Puppet, float> hanging = [];
    private readonly Dictionary<Puppet, Vector3> places = [];
    private readonly Dictionary<Puppet, float> hidden = [];

    public static void Watch(Scene scene) => scene.Create("Commanded watch").Add<CommandedWatch>();

    protected override void OnStart() => Every.Seconds(SecondsBetweenLooks).Subscribe(_ => Look()).AddTo(this);

    /// <summary>Without any ground below there is nothing to fall to.</summary>
    internal static bool FloatsByNature(Puppet figure) => figure.walkableLayerMask == 0 && figure.floorLevel < Abyss;

    /// <summary>Passers-by may go where they like, and whoever is out of the picture is looked after elsewhere.</summary>
    private void LookWhetherSeen(Puppet figure, bool stands)
    {
        bool isHidden = stands && figure == SceneObject.Scene!.FindAll<FloorDemo>().FirstOrDefault()?.ActiveBrickling
            && new SceneryBefore(SceneObject.Scene.Container.Require<Camera>("main")).ShareSeen(figure, Vector3.Zero) == 0;
        hidden[figure] = isHidden ? hidden.GetValueOrDefault(figure) + SecondsBetweenLooks : 0;
        if (hidden[figure] > StuckWatch.LongestHidden)
        {
            Log.Error($"{figure.SceneObject.Name} stands where it is hardly to be seen, at {figure.Transform.Position}.");
        }
    }

    private void Look()
    {
        foreach (Puppet figure in SceneObject.Scene!.FindAll<Puppet>())
        {
            Vector3 place = figure.Transform.Position;
            bool isHeld = figure.IsDragged || figure.Get<IPeggable>()!.AttachedPeg.Exists();
            bool isOnGround = Stage.Get<NavigationWorld>().TryFindNearest(place, Beside, out Vector3 ground)
                && MathF.Abs(place.Y - ground.Y) < NoticeableGap;
            bool hangs = !isHeld && !FloatsByNature(figure) && (!isOnGround || place.Y < figure.floorLevel + Deepest);
            bool isUnderWay = Vector3.Distance(places.GetValueOrDefault(figure), place) > NoticeableStep;
            places[figure] = place;
            LookWhetherSeen(figure, !isHeld && isOnGround && !isUnderWay);
            float passed = isUnderWay || figure.Animator.GetBool("isFlying") ? FlightShare * SecondsBetweenLooks : SecondsBetweenLooks;
            hanging[figure] = hangs ? hanging.GetValueOrDefault(figure) + passed : 0;
            if (hanging[figure] > LongestHang)
            {
                Log.Error($"{figure.SceneObject.Name} hangs at {place}, {(figure.IsInAir ? "in the air" : "though it is on the ground")}, in {figure.Animator.CurrentState().Name}.");
            }
        }
    }
}

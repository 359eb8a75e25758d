/*
 * Takes the whole stack of the prop's module out of play with TakeOff, moves it along an arc in
 * Throw, and hands it to ComeDown, which merges it onto the target's stack or lets it fall.
 */
using System.Collections;
using quillory;

namespace Bravonauts.Places.BuildingSite;

/// <summary>Flies a module in an arc onto a house.</summary>
public sealed class BuildModulePropThrowSystem : Component, IPropSystem<BuildingModule>
{
    private const float Seconds = 0.5f;
    private const float HeightOfArc = 1.5f;

    public void Activate(IProp prop, BuildingModule target)
    {
        if (prop.GetPropComponent<PropBuildingModuleComponent>()?.buildingModule is { } module)
        {
            BuildingModule thrown = module.GetTopParent();
            thrown.TakeOff();
            StartRoutine(Throw(thrown, target.GetTopParent()));
        }
    }

    public void Deactivate() { }

    private static IEnumerator Throw(BuildingModule thrown, BuildingModule target)
    {
        Vector3 top = target.TopTarget.Bounds.Center;
        // The end is raised by the pivot's height above the underside, so that the underside meets
        // the top: pivot 0.5 above it, top at 3, end at 3.5.
        var arc = new JumpCurve(thrown.Transform.Position, top + thrown.Transform.Position - thrown.BottomTarget.Transform.Position, HeightOfArc);
        Quaternion turn = thrown.Transform.Rotation;
        for (float passed = 0; passed < Seconds && thrown.Exists(); passed += Time.Delta)
        {
            float share = passed / Seconds;
            thrown.Transform.SetPositionAndRotation(arc.Evaluate(share),
                Quaternion.Slerp(turn, target.Exists() ? target.Transform.Rotation : Quaternion.Identity, share));
            yield return null;
        }

        if (thrown.Exists())
        {
            // The root is looked up again, since the target may have joined another stack during
            // the flight.
            thrown.ComeDown(target.Exists() ? target.GetTopParent() : null);
        }
    }
}

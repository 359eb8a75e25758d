/*
 * Checks that a trigger fed by an area fires once per visit. The gate carries both the source that
 * watches the yard and the trigger that rings. Go moves the one visitor, lets 0.3 seconds pass and
 * returns the total of rings so far, so the order of the calls within each expected list matters.
 */
using System.Numerics;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.TapToys;
using Bravonauts.Tests.Casting;

namespace Bravonauts.Tests.TapToys;

public sealed class AreaTriggerTests : CastingTest
{
    [Fact]
    public void A_gate_rings_once_for_each_visit_while_it_is_switched_on()
    {
        int rings = 0;
        MonoArea yard = New<MonoArea>(area => area.areaCollider = New<BoxCollider>(box => (box.Size, box.IsTrigger) = (new Vector3(4), true)));
        SceneObject gate = PlaySet.Create("Gate");
        gate.Add<AreaBasedActorSource>(visitors => visitors.area = yard);
        ReactiveAreaTrigger bell = gate.Add<ReactiveAreaTrigger>(made => made.onTrigger.Call(this, _ => rings++));
        MonoActor visitor = AddActor("Visitor", new Vector3(9, 0, 0));
        // The box is 4 wide and so reaches 2 to each side: 9 is outside, 0 and 1 are inside.
        // Moving about within it does not ring again.
        Assert.Equal([0, 1, 1], [Go(9), Go(0), Go(1)]);
        Assert.Equal([1, 2], [Go(9), Go(0)]);
        bell.ToggleInteractable(false);
        Assert.Equal([2, 2], [Go(9), Go(0)]);

        int Go(float x)
        {
            visitor.Transform.Position = new Vector3(x, 0, 0);
            Stage.Run(0.3f);
            return rings;
        }
    }

    /// <summary>
    /// Extends the casting scene by the service for areas, so the base has to build first.
    /// </summary>
    protected override void Build(Scene scene)
    {
        base.Build(scene);
        scene.Create("Areas").Add<MonoAreaService>();
    }
}

/*
 * Places Sparkjaw, gives him something to throw, and sets up the activity that makes him attack
 * the truck. The activity is tied to the truck only through the target object and two events of
 * the corner, its arrival and its being hit. Sparkjaw has one peg in view and one far below the
 * ground.
 */
namespace Bravonauts.Places.KippoVsSparkjaw;

/// <summary>Sparkjaw, who waits for the truck, and what he throws at it.</summary>
internal static class TruckRaid
{
    /// <summary>Who stands no farther off is frightened.</summary>
    private const float Nearby = 9;

    /// <summary>Below the ground, where nobody looks.</summary>
    private const float Hidden = -30;

    /// <param name="truck">What he throws at.</param>
    public static void AddTo(RecyclingCorner corner, SceneObject truck)
    {
        Scene scene = corner.Scene;
        MonoActor sparkjaw = scene.AddGuest(Villains.Sparkjaw, 0, 0);
        MonoSnapPeg here = Stand("Sparkjaw stands", corner.At(0.7f, 1.3f));
        SparkjawThrows.AddTo(scene, sparkjaw);
        scene.Create("Raid").Add<SparkjawRecyclingAttackActivity>(it =>
        {
            (it.sparkjaw, it.onScreenPeg, it.offScreenPeg) = (sparkjaw, here, Stand("Sparkjaw waits", corner.At(0, 0, Hidden)));
            (it.truckTargetObject, it.truckArriveSceneEvent, it.truckShockedArriveSceneEvent) = (truck, corner.TruckHasCome, corner.TruckIsHit);
            it.teleportEffect = Particles.ElectricBurst;
            // Both filters must agree: a humanoid who is no villain and is not dragged, in the
            // air, sitting or asleep, and who is within 9 of the peg in view. The distance is
            // measured from that peg and not from Sparkjaw, who may be waiting below.
            it.reactingActorFilterObject = scene.Carrier<AndActorFilterAdapter>(all => all.actorFilters =
            [
                scene.Carrier<TraitBasedActorFilter>(who =>
                    (who.mustHaveAll, who.cannotHaveAny) =
                        ([Traits.Humanoid], [Traits.Villain, Traits.Dragged, Traits.InAir, Traits.Sitting, Traits.Sleeping])),
                scene.Carrier<ProximityToTargetActorFilter>(who => (who.target, who.distanceFromTarget) = (here.Transform, Nearby)),
            ]);
        });

        MonoSnapPeg Stand(string name, Vector3 place)
        {
            Transform point = corner.Point(name, place);
            // Turned before it becomes a peg, so that whoever stands on it faces the other way
            // from the point's own zero rotation.
            point.LocalEulerAngles = new Vector3(0, 180, 0);
            return point.SceneObject.Add<MonoSnapPeg>();
        }
    }
}

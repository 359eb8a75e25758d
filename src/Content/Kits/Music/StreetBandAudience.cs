/*
 * Adds the people around a band that already stands in the scene. AddInvitations fires the
 * caller's event on a repeating timer and hands the same event to the bystanders. AddListeners
 * sends idle civilians to the band's two rugs, which it finds by name.
 */
using System.Numerics;
using Bravonauts.Activities;
using Bravonauts.Areas;
using Bravonauts.Casting;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>Those around a street band: they ask the child to play, and come to listen.</summary>
internal static class StreetBandAudience
{
    private const float SecondsToInvitation = 14;

    /// <summary>The instruments rattle, and now and then a bystander waves.</summary>
    public static void AddInvitations(Scene scene, SceneObject band, SceneEvent invitation)
    {
        // The timer below only calls this component, so the event has one place from which it is
        // fired.
        FireOneshotSceneEvent asks = band.Add<FireOneshotSceneEvent>(it => it.sceneEvent = invitation);
        band.Add<TimedEvent>(it =>
        {
            (it.onStart, it.repeating, it.timerValue) = (true, true, SecondsToInvitation);
            it.onTimerComplete.Call(asks, static fire => fire.FireEvent());
        });
        // The offset is added to the band's position in the world, so the region does not turn
        // with the band.
        Bystanders.AddTo(scene, band.Transform.Position + new Vector3(0, 1, -1), new Vector3(12, 3, 6), invitation);
    }

    /// <summary>Two rugs with room for two each.</summary>
    public static void AddListeners(Scene scene, SceneObject band)
    {
        SceneObject listeners = new("Listeners", band.Transform);
        listeners.Add<ComposableActivity>(it => it.activityActionObject = listeners);
        // The band is the condition, so its state decides when listeners are sent, with a wait of
        // 3 between them. Musicians are left out, so that nobody is called away from playing.
        listeners.Add<GoToEmptyAreaWhenConditionMetActivityAction>(it =>
        {
            (it.reactiveConditionalObject, it.waitTimeBetweenSendingActors) = (band, 3);
            it.castingResponse = listeners.Add<AlwaysTrueActivityCastingResponse>();
            it.actorFilterObject = scene.Carrier<TraitBasedActorFilter>(who =>
                (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Civilian, Traits.Humanoid, Traits.Idle], [Traits.Musician]));
            it.destinationSource.prioritizedDestinationSources = [Rug(-1), Rug(1)];
        });

        // Side -1 is the left rug and 1 the right. Each holds two, at -0.45 and 0.45 along the
        // rug, so four listeners find room; capacity and number of spots have to agree.
        PrioritizedDestinationMapping Rug(int side)
        {
            SceneObject rug = band.Find(side < 0 ? "Left rug" : "Right rug")!;
            // The trigger box gets an object of its own, on the layer that rays ignore, so it does
            // not catch touches.
            SceneObject room = new("Room", rug.Transform) { Layer = Layers.IgnoreRays };
            MonoArea area = rug.Add<MonoArea>(it =>
                it.areaCollider = room.Add<BoxCollider>(box =>
                    (box.Center, box.Size, box.IsTrigger) = (new Vector3(0, 0.5f, 0), new Vector3(1.9f, 1.5f, 1.7f), true)));
            return new()
            {
                destination = new()
                {
                    area = area,
                    maxCapacity = 2,
                    referencePoint = rug.Transform,
                    destinations = [.. new[] { -0.45f, 0.45f }.Select(x => new SceneObject("Spot", rug.Transform, new Vector3(x, 0, 0)).Transform)],
                },
            };
        }
    }
}

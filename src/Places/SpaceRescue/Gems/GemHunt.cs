/*
 * Builds the hunt's objects and wires them together. The celebration comes first because the
 * counter needs it, and the counter comes before the master controller that drives it. The loose
 * gem then gets its activity, an area trigger and drag events, which report to that activity; the
 * caller gets the activity's object.
 */
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>Ten wish gems, a counter for them, and what happens when all are found.</summary>
internal static class GemHunt
{
    /// <returns>The gem that floats in open space.</returns>
    public static SceneObject AddTo(SpacePlan plan)
    {
        Scene scene = plan.Scene;
        var celebration = plan.Add<EnergyBricksCelebrationActivityController>("Wish",
            author: it => (it.brick, it.halo) = (WishgemKit.MakeShown(), AddHalo(scene)));
        StoneCollectUIController counter = GemCounter.AddTo(scene, plan.Voltan, celebration);
        scene.Create("Gem hunt")
            .Add<SpaceExploreMasterController>(it =>
                (it.energyColors, it.stoneCollectUIController, it.voltan) = (SpaceLook.Gems, counter, plan.Voltan));

        Wishgem gem = WishgemKit.Make();
        scene.Add(gem.SceneObject);
        FlyingWishgemActivityController flying = plan.AddWaiting<FlyingWishgemActivityController>("Floating gem", author: it => it.wishgem = gem);
        flying.areaTrigger = flying.SceneObject.Add<AreaTrigger>(trigger =>
        {
            // These two also switch the trigger's radius: 6.5 once he is in, 5 once he is out.
            trigger.OnOtherTransformEnter.Call(flying, static it => it.HandleVoltanEnter());
            trigger.OnOtherTransformExit.Call(flying, static it => it.HandleVoltanExit());
        });
        // The gem spins only as long as it is a child of this activity.
        gem.Transform.SetParent(flying.Transform);
        DragAndConnectAgent agent = gem.ConnectivityAgent;
        agent.onPointerClick.Call(flying, static (it, _) => it.HandleWishgemTap());
        agent.onDragBegin.Call(flying, static (it, _) => it.HandleWishgemDragBegin());
        agent.onDragUpdate.Call(flying, static (it, place, _, _) => it.HandleWishgemDrag(place));
        agent.onDragEnd.Call(flying, static (it, _) => it.HandleWishgemDragEnd());
        // A tapped gem is collected through this event alone; a dragged one also through the end
        // of its drag.
        agent.onAttachedToPeg.Call(flying, static (it, _) => it.HandleWishgemAttachedToPeg());
        return flying.SceneObject;
    }

    private static Transform AddHalo(Scene scene)
    {
        SceneObject halo = scene.Create("Halo");
        halo.Add<SpriteRenderer>(it =>
            (it.sprite, it.size, it.color) = (new Sprite(EffectPictures.Glow.MainTexture!), new Vector2(2), Color.FromHex("FFF0A8")));
        return halo.Transform;
    }
}

/*
 * Sets up a game of tidying: an open toy box, a set of toys and the sources that notice when one
 * of them comes to the box. AddTo hangs helper objects on the box, joins two ways of putting a toy
 * in into one source, and gives everything to the PackAwayActivity that it returns. The helpers
 * must exist before that last step, because the activity is given references to them.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.PackingAway;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>An open toy box whose toys lie about on the ground before the child. It shuts when all are back in it.</summary>
public static class TidyUp
{
    private static readonly Vector3 Open = new(105, 0, 0);

    /// <summary>What a line of yarn leaves on a toy.</summary>
    private static readonly Model Knot = new("Knot", make => make.Ball(0.13f, default, Bright.White));

    /// <param name="middle">The toys lie up to four units to its left and right. Best with the box beside them.</param>
    public static PackAwayActivity AddTo(Scene scene, Standing place, float middle, params ReadOnlySpan<Model> toys)
    {
        SceneObject box = Furniture.ToyBox.AddTo(scene, place);
        box.MakeTouchable();
        box.Add<AnswersTouch>();
        SceneObject lid = box.Find("Lid")!;
        lid.Transform.LocalEulerAngles = Open;
        SceneObject things = Part("Toys");
        things.Add<TraitBasedActorSource>(it => it.mustHaveTraits.Add(Traits.Thing));
        // Leaves out toys that are held or pegged, so that letGo, which uses this filter, looks
        // only at those that are free.
        SceneObject loose = Part("Loose toys");
        loose.Add<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Thing], [Traits.Dragged, Traits.Pegged]));
        SceneObject over = Part("Over the box");
        over.Layer = Layers.IgnoreRays;
        // Reaches from the ground to 3.4 units up and 0.9 to either side of the box. As a trigger
        // it blocks nothing, so toys can pass through it.
        BoxCollider room = over.Add<BoxCollider>(it => (it.Center, it.Size, it.IsTrigger) = (new Vector3(0, 1.7f, 0), new Vector3(1.8f, 3.4f, 1), true));
        BroughtOverActorSource brought = over.Add<BroughtOverActorSource>(it => it.place = room);
        LetGoOverActorSource letGo = over.Add<LetGoOverActorSource>(it => (it.place, it.actorFilterObject) = (room, loose));
        SceneObject put = Part("Put into the box");
        // A toy counts whether it is brought over the box or let go there; the activity sees just
        // this one source.
        put.Add<OrActorSourceDecorator>(it => it.sources = [brought, letGo]);
        SceneObject fans = Part("Fans");
        fans.Add<TraitBasedActorFilter>(who => who.mustHaveAll.Add(Traits.Humanoid));
        SceneObject game = Part("Game");
        game.Add<TraitBasedActorFilter>(who => (who.mustHaveAll, who.cannotHaveAny) = ([Traits.LineSlinger], [Traits.InAir]));
        MonoActor[] templates = new MonoActor[toys.Length];
        for (int i = 0; i < toys.Length; i++)
        {
            templates[i] = Thing.Make(toys[i]).Get<MonoActor>()!;
        }

        return game.Add<PackAwayActivity>(it =>
        {
            it.junkItems = [.. templates];
            it.junkActorSource = things;
            it.draggedActorAreaSource = put;
            it.celebrationActorFilter = fans;
            (it.toyboxLid, it.junkDestroyParticles, it.webAttachModel) = (lid, Particles.Sparkle, Knot.Make());
            it.packPoint = box.Find("Inside")!.Transform;
            it.spawnPointTransform = Part("Middle of the mess").Transform;
            // Set after the spot has become a child of the box, and as a world position, so where
            // the box stands does not shift it: with middle = -2 the toys centre on x = -2, at the
            // height and depth of the place.
            it.spawnPointTransform.Position = place.At with { X = middle };
        });

        // Hangs each helper on the box at its origin, so the space over the box goes where the box
        // goes.
        SceneObject Part(string name) => new(name, box.Transform);
    }
}

/*
 * Gives a doll a pair of wings that beat while it is off the ground. Of returns an action that
 * hangs both leaves below the chest bone, with an animator beside them, and adds two components to
 * the object above the model. One holds the animator; the other, BeatsInAir, listens to the
 * actor's traits and switches the beating.
 */
using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Figures.Parts;
using R3;

namespace Bravonauts.Content.Figures;

/// <summary>Two leaves on the back, with an animator of their own.</summary>
public static class Wings
{
    public static Action<Doll> Of(Color blade, Color veins)
    {
        // Modelled when the first doll is dressed, then shared by all dolls that this action
        // dresses.
        var leaves = new Lazy<(Modelling.ModelPart Left, Modelling.ModelPart Right)>(() =>
            (HummingbirdCostume.Leaf(blade, veins, -1), HummingbirdCostume.Leaf(blade, veins, 1)));
        return doll =>
        {
            var wings = new SceneObject("Wings", doll.Bones[Skeleton.Chest], new Vector3(0, 0.27f, -0.2f)) { Layer = doll.Model.Layer };
            leaves.Value.Left.Dress(new SceneObject(WingBeats.Left, wings.Transform, new Vector3(-0.05f, 0, 0)));
            leaves.Value.Right.Dress(new SceneObject(WingBeats.Right, wings.Transform, new Vector3(0.05f, 0, 0)));
            Animator animator = wings.Add<Animator>(it => it.controller = WingBeats.Controller);
            SceneObject owner = doll.Model.Transform.Parent!.SceneObject;
            owner.Add<HummeraWingsComponent>(it => it.wingsAnimator = animator);
            owner.Add<BeatsInAir>();
        };
    }
}

/// <summary>Beats its wings whenever it has no ground under its feet, also on a child's finger.</summary>
public sealed class BeatsInAir : Component
{
    protected override void OnStart()
    {
        if (Get<IActor>() is { } actor)
        {
            // Either trait is enough, but nothing is passed on until both have given a value.
            actor.GetTrait(Traits.InAir)
                .CombineLatest(actor.GetTrait(Traits.Flying), static (isInAir, isFlying) => isInAir || isFlying)
                .Subscribe(Get<IHummeraWingsComponent>()!.SetIsFlying)
                .AddTo(this);
        }
    }
}

/*
 * Gives an actor a skeleton of plain objects and an animator that swings every bone. All actors
 * share one controller, built once. Its clips find the bones by name, so the names in Add and
 * MakeClip must agree.
 */
using System.Numerics;
using Engine;

namespace Bench;

/// <summary>Figures of twenty bones that walk.</summary>
internal static class Figures
{
    private const int Bones = 20;

    private static readonly AnimatorController Walking = MakeController();

    public static void Add(Transform actor)
    {
        Transform parent = actor;
        for (int i = 0; i < Bones; i++)
        {
            // Chains of five: legs, arms, spine.
            var bone = new SceneObject($"Bone{i}");
            // Bones 0, 5, 10 and 15 hang from the actor itself, each other one from the bone
            // before it.
            bone.Transform.SetParent(i % 5 == 0 ? actor : parent, keepWorldPose: false);
            bone.Transform.LocalPosition = new Vector3(0, 0.2f, 0);
            parent = bone.Transform;
        }

        actor.SceneObject.Add<Animator>(animator => animator.controller = Walking).SetFloat("speed", 1.5f);
    }

    private static AnimatorController MakeController()
    {
        AnimatorController controller = new AnimatorController { Name = "Walker" }.Floats("speed");
        // The speed of 1.5 set in Add lies three quarters of the way from Idle to Walk, so both
        // clips take part.
        controller.AddLayer("Base").AddState("Go", Engine.Blend.Along("speed", (0, MakeClip("Idle", 3)), (2, MakeClip("Walk", 25))));
        return controller;
    }

    private static Clip MakeClip(string name, float swing)
    {
        Clip clip = Clip.Named(name, 1);
        for (int i = 0; i < Bones; i++)
        {
            // Begins and ends at the same angle, so that the clip can repeat without a jump.
            clip = clip.Bone($"Bone{i}").Turn(0, x: -swing).Turn(0.5f, x: swing).Turn(1, x: -swing);
        }

        return clip;
    }
}

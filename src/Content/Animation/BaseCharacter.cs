using System.Reflection;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.Animation;

/// <summary>The animator controller that all figures share.</summary>
public static class BaseCharacter
{
    /// <summary>All that a figure can be asked to do: the public moves of these groups.</summary>
    public static readonly IReadOnlyList<Move> Moves = new[] { typeof(Emotions), typeof(Actions), typeof(LineTricks), typeof(Dances) }
        .SelectMany(group => group.GetFields(BindingFlags.Public | BindingFlags.Static))
        .Select(member => member.GetValue(null))
        .OfType<Move>()
        .ToArray();

    public static readonly AnimatorController Controller = Build();

    private static AnimatorController Build()
    {
        AnimatorController controller = new AnimatorController { Name = "BaseCharacterAnimatorController" }
            .Floats("walkSpeed")
            .Float("fallAnimSpeed", 1)
            .Triggers("Jump", "JumpInstantly", "StopJumpInstantly", "Land", "StopLand")
            .Bools("isHanging", "isFalling", "isSleeping", "isSitting", "isStruggling", "isBentFwd");
        AddPostures(controller.AddLayer("Posture"), Postures.Idle);
        AddMoves(controller, controller.AddLayer("Body"));
        return controller;
    }

    private static void AddMoves(AnimatorController controller, AnimatorLayer layer)
    {
        AnimatorState idle = layer.AddState("Idle");
        foreach (Move move in Moves)
        {
            if (!controller.Parameters.Any(known => known.Name == move.Stop))
            {
                controller.Triggers(move.Stop);
            }

            controller.Triggers(move.Start);
            AnimatorState state = layer.AddState(move.Clip.Name, move.Clip);
            layer.AnyTo(state).When(move.Start).Over(0.1f);
            state.To(idle).When(move.Stop).Over(0.15f);
            state.To(idle).AtEnd().Over(0.15f);
        }
    }

    private static void AddPostures(AnimatorLayer layer, Motion? idle)
    {
        AnimatorState stand = layer.AddState("Idle", idle);
        AnimatorState walk = layer.AddState("Walk", Postures.Walk);
        stand.To(walk).WhenAbove("walkSpeed", 0.02f).Over(0.1f);
        walk.To(stand).WhenBelow("walkSpeed", 0.02f).Over(0.15f);

        foreach ((string start, string stop, Clip clip) in new[]
        {
            ("Jump", "StopJumpInstantly", Leaps.Jump),
            ("JumpInstantly", "StopJumpInstantly", Leaps.JumpInstantly),
            ("Land", "StopLand", Leaps.Land),
        })
        {
            AnimatorState state = layer.AddState(clip.Name, clip);
            layer.AnyTo(state).When(start).Over(0.05f).Again();
            state.To(stand).When(stop).Over(0.08f);
            state.To(stand).AtEnd().Over(0.12f);
        }

        // The first that holds wins.
        List<string> stronger = [];
        foreach ((string condition, Clip clip) in new[]
        {
            ("isHanging", Postures.Hanging),
            ("isFalling", Postures.Falling),
            ("isSleeping", Postures.Sleeping),
            ("isSitting", Postures.Sitting),
            ("isStruggling", Postures.Struggling),
            ("isBentFwd", Postures.BentForward),
        })
        {
            AnimatorState state = layer.AddState(clip.Name, clip);
            AnimatorTransition way = layer.AnyTo(state).When(condition).Over(0.15f);
            stronger.ForEach(other => way.WhenNot(other));
            stronger.Add(condition);
            state.To(stand).WhenNot(condition).Over(0.2f);
            state.SpeedParameter = condition == "isFalling" ? "fallAnimSpeed" : null;
        }
    }
}

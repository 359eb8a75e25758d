using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>A stand with a socket at its left, into which a tool is plugged, and a hose between the two.</summary>
internal static class ToolStand
{
    private const float SocketHeight = 1.05f;
    private const float HalfWidth = 0.36f;

    /// <summary>A tool like a pistol: its barrel is modelled towards the child, and it is held at its grip.</summary>
    public const float BarrelHeight = 0.36f;

    private static readonly Mesh Link = Shapes.Cylinder(0.5f, 1, 0.2f, 10);

    /// <param name="decorate">What stands on it, from its top.</param>
    public static Model Make(string name, Color color, Color trim, Action<ModelBuilder> decorate) => new(name, make =>
    {
        make.Block(new Vector3(1, 0.14f, 0.8f), default, Calm.Stone, round: 0.06f);
        make.Block(new Vector3(2 * HalfWidth, 1.5f, 0.5f), new Vector3(0, 0.1f, 0), color, round: 0.16f);
        make.Block(new Vector3(2 * HalfWidth + 0.06f, 0.1f, 0.56f), new Vector3(0, 0.36f, 0), trim, round: 0.045f);
        make.Can(0.13f, 0.1f, new Vector3(-HalfWidth + 0.02f, SocketHeight, 0), trim, new Vector3(0, 0, 90), 0.03f);
        make.Can(0.11f, 0.1f, new Vector3(HalfWidth - 0.02f, 0.6f, 0), trim, new Vector3(0, 0, -90), 0.03f);
        make.Within(new Vector3(0, 1.6f, 0), default, () => decorate(make));
        make.Obstacle(new Vector3(0.9f, 1.6f, 0.7f), default);
    });

    /// <summary>The tool in its socket.</summary>
    public static T AddTool<T>(Scene scene, SceneObject stand, Model model, float barrel) where T : ServiceTool, new()
    {
        var socket = new SceneObject("Socket", stand.Transform, new Vector3(-HalfWidth - 0.12f, SocketHeight, 0));

        // Out of the stand to the left is up for whatever sits there.
        socket.Transform.LocalRotation = Rotations.FromEuler(0, 90, 0) * Rotations.FromEuler(-90, 0, 0);
        SnapPeg rest = socket.Add<SnapPeg>();
        rest.LetWobble();
        DragAndConnectAgent agent = CommandedThing.AddTo(scene, model, stand.Transform.Position, rest);
        agent.snapHoleTransform = new SceneObject("Tip", agent.Transform, new Vector3(0, BarrelHeight, barrel)).Transform;
        agent.snapHoleTransform.LocalEulerAngles = new Vector3(-90, 0, 0);
        agent.holdingRefTransform!.LocalPosition = new Vector3(0, 0.14f, 0);

        // Who holds it aims a little down.
        agent.holdingRefTransform.LocalEulerAngles = new Vector3(-35, 0, 0);
        agent.SceneObject.Add<HeardWhenTouched>();
        return agent.SceneObject.Add<T>(it => it.restPeg = rest);
    }

    /// <summary>A touch anywhere on it is one on the sign of its tool.</summary>
    public static void AddTouch(SceneObject stand, CarServiceActivityController service, string station)
    {
        // Its tool hangs outside and is touched by itself.
        stand.AddTouchBox(new Vector3(0.05f, 0.9f, 0), new Vector3(2 * HalfWidth, 1.8f, 0.6f));
        stand.AnswerTouch("sfx_bump", swing: 3);
        stand.Add<InputHandler>(it => it.onPointerDown.Call(service, (service, _) => service.StationPointerDown(station)));
    }

    /// <summary>What sits on the peg can ask to be taken.</summary>
    public static void LetWobble(this SnapPeg rest) => rest.SceneObject.Add<PromptWobble>(it => (it.wobbleAngleAmount, it.isWorldAxis) = (60, true));

    /// <summary>From the stand's right side to the grip.</summary>
    public static HoseLine AddHose(Scene scene, SceneObject stand, SceneObject tool, Color color, float width)
    {
        var way = new SceneObject("Hose leaves", stand.Transform, new Vector3(HalfWidth + 0.06f, 0.6f, 0));
        way.Transform.LocalEulerAngles = new Vector3(20, 90, 0);
        var end = new SceneObject("Hose ends", tool.Transform, new Vector3(0, 0.02f, 0));
        end.Transform.LocalEulerAngles = new Vector3(-90, 0, 0);
        SceneObject hose = scene.Create("Hose");
        return hose.Add<HoseLine>(it =>
        {
            it.startTransformRef = way.Transform;
            it.endTransformRef = end.Transform;
            it.color = color;
            it.width = width;
            it.links = hose.Add<SwarmRenderer>(links => (links.mesh, links.SharedMaterial) = (Link, Finishes.Of(Finish.Shiny)));
        });
    }
}

/*
 * Builds a figure out of simple shapes and animates it with one controller that all such figures
 * share. The controller rests in Idle, goes to Wave when a tap sets the trigger, and returns by
 * itself. Its clips find their bones by object name, so "Head", "ArmLeft" and "ArmRight" must read
 * the same in Build and in MakeController.
 */
namespace Gallery;

/// <summary>A figure that breathes, and waves when it is tapped.</summary>
internal static class AnimationExhibit
{
    private static readonly AnimatorController Controller = MakeController();

    public static void Build(Stand stand)
    {
        MeshRenderer figure = Toy.Make(stand.Top, Shapes.Capsule(0.35f, 1.1f), Toy.Blue, new Vector3(0, 0.55f, 0), "Figure");
        MeshRenderer head = Toy.Make(figure.Transform, Shapes.Ball(0.38f), Toy.Yellow, new Vector3(0, 0.8f, 0), "Head");
        Toy.Make(head.Transform, Shapes.Cylinder(0.25f, 0.25f), Toy.Red, new Vector3(0, 0.42f, 0), "Hat");
        MakeArm(figure.Transform, "ArmLeft", -0.4f);
        MakeArm(figure.Transform, "ArmRight", 0.4f);
        Animator animator = figure.SceneObject.Add<Animator>(added => added.controller = Controller);
        figure.WhenTapped(_ => animator.SetTrigger("Wave"));
    }

    private static void MakeArm(Transform body, string name, float side)
    {
        // The empty object is the joint. The sleeve hangs 0.25 below it, so turning the bone
        // swings the arm from the shoulder and not about its own middle.
        var shoulder = new SceneObject(name, body, new Vector3(side, 0.3f, 0));
        Toy.Make(shoulder.Transform, Shapes.Capsule(0.1f, 0.6f), Toy.Blue, new Vector3(0, -0.25f, 0), "Sleeve");
    }

    private static AnimatorController MakeController()
    {
        // The arms get opposite signs so that they sway as mirror images.
        Clip idle = Clip.Named("Idle", 2).Looping().Bone("Head").Swing(z: 4).Bone("ArmLeft").Swing(z: 6).Bone("ArmRight").Swing(z: -6);
        Clip wave = Clip.Named("Wave", 1.4f)
            .Bone("ArmRight").Turn(0).Turn(0.2f, z: 150, ease: Ease.OutBack).Turn(0.4f, z: 120).Turn(0.6f, z: 160).Turn(0.8f, z: 120).Turn(1)
            .Bone("Head").Turn(0).Turn(0.3f, z: -12).Turn(1);
        AnimatorController controller = new AnimatorController { Name = "Figure" }.Triggers("Wave");
        AnimatorLayer body = controller.AddLayer("Base");
        AnimatorState rest = body.AddState("Idle", idle);
        AnimatorState waving = body.AddState("Wave", wave);
        rest.To(waving).When("Wave");
        // Without this way back the figure would stay in Wave. The short blend softens the step
        // into wherever Idle begins.
        waving.To(rest).AtEnd().Over(0.2f);
        return controller;
    }
}

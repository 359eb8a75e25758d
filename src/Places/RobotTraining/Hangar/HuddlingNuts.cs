/*
 * Makes four small figures that jump apart on a touch and return in turn. AddTo puts them and a
 * touch box under one object. OnStart then remembers their places as homes, from which Scatter
 * works out both the way out and the way back. wayBack holds the pending returns, so a new touch
 * replaces them.
 */
using R3;

namespace Bravonauts.Places.RobotTraining;

/// <summary>Nuts and bolts that huddle together. A touch scatters them, and one after the other they hop back.</summary>
internal sealed class HuddlingNuts : Component
{
    private static readonly Model[] Looks = [Nut("Nut", RobotLook.Yellow), Bolt(), Nut("Second nut", Bright.Sky), Nut("Third nut", RobotLook.Orange)];

    private readonly SerialDisposable wayBack = new();
    private Vector3[] homes = [];

    public static void AddTo(Scene scene, Vector3 place)
    {
        SceneObject huddle = scene.Create("Huddling nuts", place);
        for (int i = 0; i < Looks.Length; i++)
        {
            (float sine, float cosine) = MathF.SinCos(MathF.Tau * i / Looks.Length);
            // The four looks stand at 0, 90, 180 and 270 degrees on a flat ellipse: (0.36, 0), (0,
            // 0.22), (-0.36, 0) and (0, -0.22) in x and z.
            Looks[i].Make(huddle.Transform, new Vector3(cosine * 0.36f, 0, sine * 0.22f));
        }

        huddle.AddTouchBox(new Vector3(0, 0.3f, 0), new Vector3(1.5f, 0.8f, 0.9f));
        huddle.Add<HuddlingNuts>();
    }

    protected override void OnStart()
    {
        wayBack.AddTo(this);
        // Leaves out children without a mesh, such as the touch box, which must not hop along.
        Transform[] all = [.. Transform.Children.Where(static it => it.SceneObject.Get<MeshRenderer>() != null)];
        homes = [.. all.Select(static it => it.LocalPosition)];
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Scatter(all)).AddTo(this);
    }

    private void Scatter(Transform[] all)
    {
        Transform.PlaySound("sfx_vtdt_nut");
        for (int i = 0; i < all.Length; i++)
        {
            // Ends a hop that is still running, as two at once would pull at the same position.
            all[i].KillTweens();
            all[i].JumpTo(Transform.Position + homes[i] * 3.4f, 0.7f, 0.4f);
        }

        // The returns start after 1, 1.25, 1.5 and 1.75 seconds, when the jump outwards is over.
        wayBack.Disposable = Observable.Merge(Enumerable.Range(0, all.Length).Select(i => After.Seconds(1 + i * 0.25f).Select(_ => i))).Subscribe(i =>
        {
            all[i].PlaySound("sfx_vtdt_nut");
            all[i].JumpTo(Transform.Position + homes[i], 0.5f, 0.35f);
        });
    }

    private static Model Nut(string name, Color color) => new(name, make =>
    {
        make.Can(0.25f, 0.34f, default, color, round: 0.06f);
        make.Can(0.13f, 0.02f, new Vector3(0, 0.34f, 0), RobotLook.Dark, round: 0.005f);
        AddEyes(make, 0.22f, 0.23f);
    });

    private static Model Bolt() => new("Bolt", make =>
    {
        make.Can(0.12f, 0.4f, default, Bright.Silver, round: 0.03f);
        make.Can(0.24f, 0.2f, new Vector3(0, 0.36f, 0), Bright.Silver, round: 0.06f);
        AddEyes(make, 0.46f, 0.22f);
    });

    private static void AddEyes(ModelBuilder make, float height, float depth)
    {
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Ball(0.06f, new Vector3(side * 0.09f, height, -depth), Bright.White);
            make.Ball(0.03f, new Vector3(side * 0.085f, height, -depth - 0.045f), Bright.Ink);
        }
    }
}

using Bravonauts.Shooting;

namespace Bravonauts.Places.RobotTraining;

/// <summary>As long as nobody shoots, some targets peep out between the waves, so that one sees what the range is for.</summary>
internal sealed class PeepingTargets : Component
{
    private const float Hidden = -1.7f;
    private const float Sway = 0.28f;
    private const float Haste = 3;

    [Required] public ShootingRangeStateController? state;
    [Required] public List<Transform> targets = [];

    private float height = Hidden;

    public static void AddTo(Scene scene, Vector3 range, ShootingRangeStateController state)
    {
        (Model Look, float X, int Wave)[] all =
            [(RangeLooks.Robot, -2.4f, 0), (RangeLooks.Board, 1.3f, 0), (RangeLooks.Pumpkin, -0.6f, 1), (RangeLooks.Robot, 2.6f, 1),
                (RangeLooks.Board, -2, 2), (RangeLooks.Board, 1.1f, 2)];
        scene.Create("Peeping targets").Add<PeepingTargets>(it => (it.state, it.targets) = (state, [.. all.Select(entry =>
        {
            (float top, float depth) = RangeLooks.Waves[entry.Wave];
            SceneObject holder = scene.Create("Holder", range + new Vector3(entry.X, top - 0.2f, depth + 0.4f));
            return entry.Look.Make(holder.Transform).Transform;
        })]));
    }

    protected override void OnUpdate()
    {
        height = Scalars.Lerp(height, state!.IsActivityActive.Value ? Hidden : -Sway, Haste * Time.Delta);
        for (int i = 0; i < targets.Count; i++)
        {
            // Round ones are thicker than there is room behind a wave.
            targets[i].SceneObject.SetActive(height > Hidden + 0.1f);
            targets[i].LocalPosition = new Vector3(0, height + Sway * MathF.Sin(Time.Now * (0.9f + i * 0.13f) + i * 2), 0);
        }
    }
}

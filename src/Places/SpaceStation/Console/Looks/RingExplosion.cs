namespace Bravonauts.Places.SpaceStation;

/// <summary>A ring that runs outwards, and what it throws about.</summary>
internal static class RingExplosion
{
    private const float Seconds = 0.55f;

    private static readonly Model Look = new("Ring", make =>
    {
        make.Finish = Finish.Glowing;
        make.IsOffGround = true;
        make.CastsShadow = false;
        make.Tube(Rings.Level(1, 0, 28), 0.09f, Color.FromHex("FFF0B0"), steps: 2);
    });

    public static readonly SceneObject Template = Make();

    private static SceneObject Make()
    {
        var explosion = new SceneObject("Ring explosion");
        SceneObject moving = new("Moving", explosion.Transform);
        SceneObject ring = new("Ring", moving.Transform);
        Look.Make(ring.Transform);
        ring.Transform.LocalScale = new Vector3(0.05f);
        moving.Add<Animator>(animator => animator.controller = MakeController());
        return explosion;
    }

    /// <summary>The state before it bursts lasts as long as the burst: whoever starts it asks how long it takes.</summary>
    private static AnimatorController MakeController()
    {
        AnimatorController controller = new AnimatorController { Name = "Ring explosion" }.Triggers("Explode");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState waits = layer.AddState("Waits", Clip.Named("Wait", Seconds).Bone("Ring").Scale(0).Scale(1).Looping());
        AnimatorState bursts = layer.AddState("Bursts", Clip.Named("Burst", Seconds)
            .Bone("Ring").Scale(0, 1, 1, 1).Scale(0.7f, 24, 9, 24, Ease.OutQuad).Scale(1, 28, 0.2f, 28));
        waits.To(bursts).When("Explode").Over(0);
        return controller;
    }
}

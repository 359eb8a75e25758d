/*
 * Builds the template of a bursting ring, driven by an animator with two states. It waits until
 * the Explode trigger is set, then the ring grows while it fades out. Both clips last the same
 * time.
 */
namespace Bravonauts.Places.SpaceStation;

/// <summary>A ring that runs outwards, and what it throws about.</summary>
internal static class RingExplosion
{
    private const float Seconds = 0.55f;

    private static readonly AnimatedProperty Alpha = AnimatedProperty.Of<SpriteRenderer>(
        static picture => picture.color.A,
        static (picture, alpha) => picture.color = picture.color.WithAlpha(alpha));

    /// <summary>
    /// Has to stand below Alpha: static fields are filled from top to bottom, and Make already
    /// needs Alpha for the burst clip.
    /// </summary>
    public static readonly SceneObject Template = Make();

    private static SceneObject Make()
    {
        var explosion = new SceneObject("Ring explosion");
        SceneObject moving = new("Moving", explosion.Transform);
        // The clips find this object by its name, below the one that carries the animator.
        // Renaming it means renaming the bone in both clips.
        SceneObject ring = new("Ring", moving.Transform);
        ring.Add<SpriteRenderer>(static it =>
            (it.sprite, it.size, it.color) = (new Sprite(EffectPictures.Ring.MainTexture!), new Vector2(2.2f), Color.FromHex("FFF0B0")));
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
            .Bone("Ring").Scale(0, 1, 1, 1).Scale(1, 28, 28, 28, Ease.OutQuad)
            .Key(Alpha, 0, new Vector4(0.95f, 0, 0, 0)).Key(Alpha, 1, Vector4.Zero, Ease.InQuad));
        // No blending, so the burst starts at full strength the moment it is triggered.
        waits.To(bursts).When("Explode").Over(0);
        return controller;
    }
}

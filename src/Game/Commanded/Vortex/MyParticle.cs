using System.Collections;
using System.Numerics;

namespace quillory.prototyping;

/// <summary>
/// A small thing that is made once and shown again and again: a speck of dirt, a puff, a boulder. The newest of its animations holds.
/// </summary>
public sealed class MyParticle : Component
{
    private const float SecondsToCome = 0.3f;
    private const float GlitterDegreesPerSecond = 60;

    /// <summary>The part of a glitter in which it grows.</summary>
    private const float Growing = 0.33f;

    public SpriteRenderer? spriteRenderer;

    /// <summary>Its full size, for the animations.</summary>
    public Vector3 scale = Vector3.One;

    private Routine? animation;

    /// <summary>In use.</summary>
    public bool IsActive { get; private set; } = true;

    public void SetActive(bool active)
    {
        animation?.Stop();
        IsActive = active;
        SceneObject.SetActive(active);
    }

    /// <summary>Shows with the next animation.</summary>
    public void SetScale(float size) => scale = new Vector3(size);

    public void SetSprite(Sprite sprite) => spriteRenderer!.sprite = sprite;

    public void SetColor(Color color) => spriteRenderer!.color = color;

    /// <summary>Pops up.</summary>
    public void AnimateIn() => Animate(SecondsToCome, share => Transform.LocalScale = scale * quillory.Easing.Back.Out(share), hidesAfter: false);

    /// <summary>Shrinks and hides. It is free for something new at once.</summary>
    public void AnimateOut()
    {
        IsActive = false;
        Animate(SecondsToCome, share => Transform.LocalScale = scale * (1 - share), hidesAfter: true);
    }

    /// <summary>Flashes up once, turning.</summary>
    public void DoGlitterAnimation(float duration) => Animate(duration, share => Glitter(share, duration), hidesAfter: true);

    private void Animate(float duration, Action<float> show, bool hidesAfter)
    {
        animation?.Stop();
        if (SceneObject.ActiveInHierarchy)
        {
            animation = StartRoutine(Steps(duration, show, hidesAfter));
        }
    }

    private IEnumerator Steps(float duration, Action<float> show, bool hidesAfter)
    {
        for (float time = Time.Delta; time < duration; time += Time.Delta)
        {
            show(time / duration);
            yield return null;
        }

        show(1);
        if (hidesAfter)
        {
            SetActive(false);
        }
    }

    private void Glitter(float share, float duration)
    {
        float size = share < Growing
            ? quillory.Easing.Quadratic.In(share / Growing)
            : 1 - quillory.Easing.Quadratic.InOut((share - Growing) / (1 - Growing));
        Transform.LocalScale = scale * size;
        Transform.Rotation = Rotations.About(Vector3.UnitZ, -GlitterDegreesPerSecond * share * duration);
    }
}

/*
 * A heap of broken bricks that cracks when touched and vanishes in a burst of bits and smoke.
 * AddTo places the shared model and adds the touch box, the sound and this component;
 * ThuddIntroActivity calls Burst.
 */
namespace Bravonauts.Places.BuildingSite;

/// <summary>What is left of a wall, in everybody's way until somebody strong comes.</summary>
public sealed class RubbleHeap : Component
{
    private static readonly Model Heap = new("Heap of rubble", static make =>
    {
        make.Finish = Finish.Dull;
        var dice = new RandomSource(5);
        Color[] colors = [Bright.Cherry, SiteLook.Concrete, Bright.Cream, Bright.Tangerine, SiteLook.Concrete];
        for (int i = 0; i < 26; i++)
        {
            float height = i / 26f;
            // The room to the sides shrinks with height, which makes a cone: block 13 is halfway
            // up and lies at most 0.625 from the middle. The square root keeps the blocks from
            // crowding there.
            Vector2 beside = Sunflower.Way(i) * (1.25f * (1 - height) * MathF.Sqrt(dice.Value));
            make.Block(new Vector3(dice.Range(0.34f, 0.56f), dice.Range(0.2f, 0.3f), dice.Range(0.26f, 0.4f)),
                new Vector3(beside.X, height * 0.95f, beside.Y * 0.6f), colors[i % colors.Length],
                new Vector3(dice.Range(-30f, 30f), dice.Range(0f, 180f), dice.Range(-30f, 30f)), round: 0.04f);
        }

        make.Rod(new Vector3(0.5f, 0.4f, 0), new Vector3(0.95f, 1.4f, -0.1f), 0.045f, Bright.Toffee);
    });

    /// <summary>Like a whole wall that flies about.</summary>
    private static readonly ParticleSystem Bits = Particles.Morsels("EB3B36", "C9CDD6", "FFF0D2", "FF8324").Get<ParticleSystem>()!;

    private bool isGone;

    public static RubbleHeap AddTo(Scene scene, Vector3 place)
    {
        SceneObject heap = Heap.AddTo(scene, place);
        heap.AddTouchBox(new Vector3(0, 0.5f, 0), new Vector3(2.2f, 1.1f, 1.2f));
        heap.Add<AnswersTouch>(it => it.soundGroup = "sfx_wall_cracks");
        return heap.Add<RubbleHeap>();
    }

    /// <summary>Only once.</summary>
    public void Burst()
    {
        if (!isGone)
        {
            // ThuddIntroActivity calls Burst at the impact and again when the celebration starts,
            // so that the heap goes even if no impact was reported. This flag makes the second
            // call do nothing.
            isGone = true;
            Bits.Spawn(Transform.Position + new Vector3(0, 0.3f, 0), Quaternion.Identity).Play();
            Particles.Smoke.Spawn(Transform.Position + new Vector3(0, 0.4f, 0), Quaternion.Identity);
            Transform.PlaySound("sfx_bricks_fall");
            // Hidden, not destroyed, so the heap can still take a later call. The bits and the
            // smoke are spawned on their own before that.
            SceneObject.SetActive(false);
        }
    }
}

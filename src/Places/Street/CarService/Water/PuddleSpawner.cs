/*
 * Keeps puddles in a fixed ring of slots, which WaterSquirter fills through SpawnPuddleParticle
 * when drops reach the ground. Physics steps age the slots and note whether any puddle still has a
 * size; Paint draws those that have. The ring is made in OnWake, so nothing may be spawned before
 * that.
 */
namespace Bravonauts.Places.Street;

/// <summary>Puddles that spread where water falls, run into each other and dry up.</summary>
internal sealed class PuddleSpawner : WaterSource
{
    private const float SecondsToSpread = 0.3f;
    private const float Height = 0.012f;

    /// <summary>How wide the bright edge is.</summary>
    private const float Edge = 0.05f;

    /// <summary>Of a whole puddle.</summary>
    public float particleScale = 2;
    public Color edgeColor = Color.White;
    public Color color = Color.White;

    private Puddle[] puddles = [];
    private Bounds bounds;
    /// <summary>
    /// The slot that the next puddle takes. Once the ring is full, that is the oldest one, which
    /// vanishes even if still wet.
    /// </summary>
    private int pointer;

    public override Bounds Bounds => bounds;

    public void SpawnPuddleParticle(Vector3 pos)
    {
        puddles[pointer] = new Puddle { Place = pos with { Y = Height }, SecondsToDry = Rng.Range(3f, 5f) };
        pointer = (pointer + 1) % particlePoolSize;
        var around = Bounds.FromCenter(pos, new Vector3(particleScale));
        // The box only grows while something is wet, and starts afresh with the first puddle after
        // all have dried.
        bounds = ActiveParticleCount == 0 ? around : bounds.Including(around);
        // Serves as a flag, not a count. It is set at once, so that a second puddle before the
        // next physics step widens the box instead of replacing it.
        ActiveParticleCount = 1;
    }

    /// <summary>First all edges and then all that is inside them, so that puddles which touch are one.</summary>
    public override void Paint(Painting painting, Camera camera)
    {
        painting.Use(new PaintLook(EffectPictures.Dot.MainTexture));
        Paint(painting, edgeColor, Edge);
        Paint(painting, color, 0);
    }

    protected override void OnWake() => puddles = new Puddle[particlePoolSize];

    protected override void OnPhysicsStep()
    {
        bool isWet = false;
        foreach (ref Puddle puddle in puddles.AsSpan())
        {
            puddle.Age += Time.PhysicsDelta;
            isWet |= puddle.Size > 0;
        }

        ActiveParticleCount = isWet ? 1 : 0;
    }

    private void Paint(Painting painting, Color paint, float edge)
    {
        foreach (ref readonly Puddle puddle in puddles.AsSpan())
        {
            float half = particleScale / 2 * puddle.Size;
            if (half > 0)
            {
                // Added only after the test, or dried puddles would leave a rim. At scale 0.7 a
                // full puddle has a half width of 0.35, and 0.4 in the edge pass.
                half += edge;
                painting.AddQuad(
                    new PaintCorner(puddle.Place + new Vector3(-half, 0, -half), new Vector2(0, 0), paint),
                    new PaintCorner(puddle.Place + new Vector3(-half, 0, half), new Vector2(0, 1), paint),
                    new PaintCorner(puddle.Place + new Vector3(half, 0, half), new Vector2(1, 1), paint),
                    new PaintCorner(puddle.Place + new Vector3(half, 0, -half), new Vector2(1, 0), paint));
            }
        }
    }

    private struct Puddle
    {
        public Vector3 Place;
        /// <summary>
        /// Seconds since it was spawned. With SecondsToDry at 4 it is widest at 0.3 and gone at
        /// 4.3.
        /// </summary>
        public float Age;

        /// <summary>After it has spread; 0 before it was ever used.</summary>
        public float SecondsToDry;

        /// <summary>From 0 to 1.</summary>
        public readonly float Size => Age < SecondsToSpread
            ? SecondsToDry > 0 ? 0.5f + 0.5f * quillory.Easing.Quadratic.Out(Age / SecondsToSpread) : 0
            : MathF.Max(0, 1 - quillory.Easing.Exponential.In(MathF.Min((Age - SecondsToSpread) / MathF.Max(SecondsToDry, 0.01f), 1)));
    }
}

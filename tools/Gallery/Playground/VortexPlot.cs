/*
 * Puts up a doll that a vortex of boulders carries. Build makes the rider touchable, adds the
 * effect to the scene with the rider's transform, and hands that effect to RidesVortex. From then
 * on the effect is the only state the two halves share: taps start, punch or stop it, and each
 * update reads IsPlaying to decide where the rider belongs. The rider therefore sinks whenever the
 * effect stops playing, not at the tap itself.
 */
using quillory;

namespace Gallery;

/// <summary>Somebody whom a tap lifts up on a whirl of boulders. Another tap shakes it, and the third lets it sink.</summary>
internal static class VortexPlot
{
    public static void Build(Plot plot)
    {
        SceneObject rider = Doll.Make(Heroes.Thudd);
        rider.Transform.Position = plot.At(0, z: 0.5f);
        rider.AddTouchBox(new Vector3(0, 0.8f, 0), new Vector3(1, 1.6f, 1));
        rider.Add<HeardWhenTouched>();
        plot.Scene.Add(rider);
        BouldersEffect vortex = BoulderVortex.AddTo(plot.Scene, rider.Transform, Color.FromHex("F2CF8E"), Color.FromHex("B9813F"));
        rider.Add<RidesVortex>(it => it.vortex = vortex);
    }

    private sealed class RidesVortex : Component, IPointerDownHandler
    {
        private const float Height = 2.6f;

        [Required] public BouldersEffect? vortex;

        private Vector3 ground;
        private int taps;

        public void OnPointerDown(PointerData data)
        {
            // The remainder picks the step before the count goes up: taps 0, 1, 2 play, punch and
            // stop, and tap 3 plays again.
            switch (taps++ % 3)
            {
                case 0:
                    vortex!.Play();
                    break;
                case 1:
                    vortex!.Punch();
                    break;
                default:
                    vortex!.Stop();
                    break;
            }
        }

        protected override void OnWake() => ground = Transform.Position;

        protected override void OnUpdate()
        {
            bool isUp = vortex!.IsPlaying;
            Vector3 sway = isUp ? new Vector3(1.6f * MathF.Sin(Time.Now), Height + 0.3f * MathF.Sin(Time.Now * 1.7f), 0) : Vector3.Zero;
            // The exponential makes the glide independent of the frame rate: at 60 frames a second
            // each step covers about 6.4 percent of the way left, and two half steps cover as much
            // as one whole.
            Transform.Position = Vector3.Lerp(Transform.Position, ground + sway, 1 - MathF.Exp(-4 * Time.Delta));
        }
    }
}

namespace Engine;

/// <summary>
/// Takes the low tones of a voice away, or the high ones, or both: 12 decibels for each octave. Its limits glide, so that a finger
/// may move them as it likes.
/// </summary>
internal struct ToneFilter
{
    /// <summary>Where nobody hears a limit any more, in hertz.</summary>
    private const float OpenBelow = 10;
    private const float OpenAbove = 20000;
    private const int GlideFrames = 16;

    private FilterCurve high;
    private FilterCurve low;
    private TwoPoles highLeft;
    private TwoPoles highRight;
    private TwoPoles lowLeft;
    private TwoPoles lowRight;
    private int framesToGlide;
    private bool hasBegun;

    /// <summary>Once it was needed it stays: it would click when it goes.</summary>
    public bool IsInUse { get; private set; }

    /// <summary>A sound that is yet to begin has these limits at once.</summary>
    public static ToneFilter For(in VoiceSettings settings)
    {
        ToneFilter filter = default;
        filter.GlideTo(settings);
        filter.high.Arrive();
        filter.low.Arrive();
        filter.hasBegun = filter.IsInUse;
        return filter;
    }

    public void GlideTo(in VoiceSettings settings)
    {
        if (!IsInUse)
        {
            if (settings is { HighPass: 0, LowPass: 0 })
            {
                return;
            }

            IsInUse = true;
            high = FilterCurve.At(OpenBelow);
            low = FilterCurve.At(OpenAbove);
        }

        high.GlideTo(Math.Clamp(settings.HighPass, OpenBelow, OpenAbove));
        low.GlideTo(settings.LowPass == 0 ? OpenAbove : Math.Clamp(settings.LowPass, OpenBelow, OpenAbove));
    }

    public void Pass(ref float left, ref float right)
    {
        if (!hasBegun)
        {
            hasBegun = true;
            lowLeft.Rest(left);
            lowRight.Rest(right);
        }

        if (framesToGlide-- == 0)
        {
            framesToGlide = GlideFrames;
            high.Glide();
            low.Glide();
        }

        left = lowLeft.Low(highLeft.High(left, high), low);
        right = lowRight.Low(highRight.High(right, high), low);
    }

    /// <summary>Where the filter bends, as the numbers that each sample is weighed with.</summary>
    private struct FilterCurve
    {
        /// <summary>No tone is stressed.</summary>
        public const float Damping = 1.4142135f;

        private const float GlideShare = 0.08f;

        private float bend;
        private float goal;

        public float First { get; private set; }

        public float Second { get; private set; }

        public float Third { get; private set; }

        public static FilterCurve At(float hertz)
        {
            FilterCurve curve = default;
            curve.GlideTo(hertz);
            curve.Arrive();
            return curve;
        }

        public void GlideTo(float hertz) => goal = MathF.Tan(MathF.PI * hertz / VoiceMixer.Rate);

        /// <summary>By the same interval each time, as the ear counts.</summary>
        public void Glide()
        {
            if (bend != goal)
            {
                Bend(MathF.Abs(goal - bend) < goal * 0.001f ? goal : bend * MathF.Pow(goal / bend, GlideShare));
            }
        }

        public void Arrive() => Bend(goal);

        private void Bend(float next)
        {
            bend = next;
            First = 1 / (1 + bend * (bend + Damping));
            Second = bend * First;
            Third = bend * Second;
        }
    }

    /// <summary>What a filter remembers of one channel. In this form it stays calm however the curve moves.</summary>
    private struct TwoPoles
    {
        private float band;
        private float low;

        /// <summary>As if this value had lasted for ever.</summary>
        public void Rest(float value) => (band, low) = (0, value);

        public float Low(float sample, in FilterCurve curve) => Move(sample, curve).Low;

        public float High(float sample, in FilterCurve curve)
        {
            (float nowBand, float nowLow) = Move(sample, curve);
            return sample - FilterCurve.Damping * nowBand - nowLow;
        }

        private (float Band, float Low) Move(float sample, in FilterCurve curve)
        {
            float rest = sample - low;
            float nowBand = curve.First * band + curve.Second * rest;
            float nowLow = low + curve.Second * band + curve.Third * rest;
            band = 2 * nowBand - band;
            low = 2 * nowLow - low;
            return (nowBand, nowLow);
        }
    }
}

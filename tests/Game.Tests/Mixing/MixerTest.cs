/*
 * Builds the mixer that the derived tests share: two looping tracks and one property, `Speed`,
 * with an overriding and an adding channel. The constructor makes the tracks first, because the
 * mixer's setup reads them, and then looks the property up for the tests. Derived constructors run
 * after that and can rely on all three.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Mixing;
using Bravonauts.Tests.TapToys;

namespace Bravonauts.Tests.Mixing;

/// <summary>A mixer with a speed that a slider sets, a hand may override, and something may push.</summary>
public abstract class MixerTest : ToyTest
{
    protected MixerTest()
    {
        Tracks = [.. Enumerable.Range(0, 2).Select(i => AddTrack($"track {i}"))];
        Mixer = Room.Create("Mixer").Add<MixerController>(it =>
        {
            it.audioSources = [.. Tracks];
            it.propertyData =
            [
                new MixerPropertyData
                {
                    // The base starts at 1 and is kept within 0.5 and 2. `Held` replaces it and
                    // `Pushed` adds to the outcome.
                    id = Speed,
                    initialValue = 1,
                    minBaseValue = 0.5f,
                    maxBaseValue = 2,
                    channelMappings =
                    [
                        new ModifierChannelMapping { channelId = Held, channelGetter = new OverrideModifierChannelGetter() },
                        new ModifierChannelMapping { channelId = Pushed, channelGetter = new AdditiveModifierChannelGetter() },
                    ],
                },
            ];
            // `Unknown` is mapped here but has no entry in `propertyData`, so tests can ask for a
            // property that the mixer lacks.
            it.propertyMappings =
            [
                new MixerPropertyMapping { propertyId = Speed, exposedParameterName = "speed" },
                new MixerPropertyMapping { propertyId = Unknown, exposedParameterName = "nothing" },
            ];
        });
        Mixer.TryGetMixerProperty(Speed, out IMixerProperty? property);
        Property = property!;
    }

    /// <summary>
    /// Setup and tests use the same id objects, so they match whether ids are compared by reference
    /// or by name.
    /// </summary>
    protected static MixerPropertyId Speed { get; } = new() { Name = "Speed" };

    protected static MixerPropertyId Unknown { get; } = new() { Name = "Unknown" };

    protected static MixerModifierChannelId Held { get; } = new() { Name = "Held" };

    protected static MixerModifierChannelId Pushed { get; } = new() { Name = "Pushed" };

    protected AudioSource[] Tracks { get; }

    protected MixerController Mixer { get; }

    protected IMixerProperty Property { get; }

    protected AudioSource AddTrack(string name) => Room.Create(name).Add<AudioSource>(it =>
    {
        (it.loop, it.playOnWake) = (true, true);
        // One second of 3000 hertz at a quarter of full level. A period takes 16 samples and 3000
        // whole ones fit, so the loop has no click at its seam.
        it.clip = AudioClip.FromSamples(name, [.. Enumerable.Range(0, 48000).Select(i => MathF.Sin(2 * MathF.PI * 3000 * i / 48000) / 4)], 48000);
    });

    /// <summary>Something to touch in the middle of the picture or elsewhere.</summary>
    protected TouchInputComponent AddTouchable(string name, Vector3 place, Vector3 size)
    {
        SceneObject thing = Room.Create(name, place);
        thing.Add<BoxCollider>(it => it.Size = size);
        return thing.Add<TouchInputComponent>();
    }
}

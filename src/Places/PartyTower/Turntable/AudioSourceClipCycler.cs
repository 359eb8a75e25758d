/*
 * Keeps the index of the current song, and each trigger moves it by one and hands the new source
 * to the mixer controller.
 */
using Bravonauts.Mixing;
using Bravonauts.Triggers;
using R3;

namespace Bravonauts.Places.PartyTower;

/// <summary>Two triggers step through the songs, round and round.</summary>
public sealed class AudioSourceClipCycler : Component
{
    public List<AudioSource> audioSources = [];
    [Required] public SceneObject? mixerControllerObject;

    /// <summary>Each carries an <see cref="ITrigger"/>.</summary>
    [Required] public SceneObject? prevTriggerObject;
    [Required] public SceneObject? nextTriggerObject;

    /// <summary>
    /// Nothing is handed over at the start, so the first step forward picks index 1.
    /// </summary>
    private int current;

    protected override void OnStart()
    {
        prevTriggerObject!.Get<ITrigger>()!.Triggered.Subscribe(_ => Step(-1)).AddTo(this);
        nextTriggerObject!.Get<ITrigger>()!.Triggered.Subscribe(_ => Step(1)).AddTo(this);
    }

    private void Step(int way)
    {
        if (audioSources.Count > 0)
        {
            // Adding the count keeps a step back from going negative: with three songs, 0 - 1 + 3
            // gives 2.
            current = (current + way + audioSources.Count) % audioSources.Count;
            mixerControllerObject!.Get<IMixerController>()!.SetActiveAudioSource(audioSources[current]);
        }
    }
}

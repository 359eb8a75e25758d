namespace Bravonauts.Handling;

/// <summary>Lets everybody's steps sound as they do on this play-set's ground.</summary>
public sealed class SoundsUnderfoot : Component
{
    public string stepSoundGroup = "sfx_step_grass";

    protected override void OnStart() => Stage.Get<SoundSystem>().Replace("sfx_step", stepSoundGroup).AddTo(this);
}

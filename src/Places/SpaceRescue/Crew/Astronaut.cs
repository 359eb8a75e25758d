using System.Collections;
using Bravonauts.Sounds;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>
/// Somebody without jet boots: floats where it is let go, sits where there is a seat, and asks its mission what to do when it is bored.
/// </summary>
internal sealed class Astronaut : Brickling
{
    /// <summary>What people without a name can say, each in a voice of their own.</summary>
    private static readonly Dictionary<string, SoundId> Lines = new()
    {
        ["character_celebrate_short"] = SoundIds.Yay,
        ["character_cheer"] = SoundIds.Yay,
        ["character_dizzy"] = SoundIds.Oof,
        ["character_frustrated"] = SoundIds.Sad,
        ["character_gasp"] = SoundIds.Surprised,
        ["character_giggle"] = SoundIds.Laugh,
        ["character_hi"] = SoundIds.Hey,
        ["character_laugh"] = SoundIds.Laugh,
        ["character_oof"] = SoundIds.Oof,
        ["character_pet_call"] = SoundIds.Call,
        ["character_shocked"] = SoundIds.Surprised,
        ["character_startled"] = SoundIds.Yelp,
        ["character_triumph_long"] = SoundIds.Happy,
        ["character_uh_oh"] = SoundIds.UhOh,
        ["character_yoohoo"] = SoundIds.Hey,
    };

    [Required] public SceneObject? helmetGO;

    private SoundComponent voice = null!;

    /// <summary>There is nothing to fall to.</summary>
    public override void Fall(Vector3 landingPoint) { }

    public override void ComeDown() { }

    public void SetHelmetActive(bool isOn) => helmetGO!.SetActive(isOn);

    public void SetSitting(bool isSitting) => Animator.SetBool("isSitting", isSitting);

    public void Say(string audioEvent)
    {
        if (Lines.TryGetValue(audioEvent, out SoundId? line))
        {
            voice.PlaySoundOnSelf(line);
        }
        else
        {
            Transform.Fire(audioEvent);
        }
    }

    public override void HandleIdleTimeOut()
    {
        base.HandleIdleTimeOut();
        CurrentActivity.OrNull()?.HandleCivilianTimeOut(this);
    }

    protected override void OnWake()
    {
        base.OnWake();
        voice = Get<SoundComponent>()!;
    }

    /// <summary>Gets up from its seat, or sits down on it again.</summary>
    /// <param name="place">Above the seat.</param>
    public IEnumerator Rise(Vector3 place, float turn, float seconds, bool isSitting, Action? callback = null)
    {
        SetSitting(isSitting);
        (Vector3 from, Quaternion facing) = (Transform.LocalPosition, Transform.LocalRotation);
        Quaternion to = Rotations.FromEuler(0, turn, 0);
        for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
        {
            Transform.LocalPosition = Vector3.Lerp(from, place, elapsed / seconds);
            Transform.LocalRotation = Quaternion.Slerp(facing, to, elapsed / seconds);
            yield return null;
        }

        (Transform.LocalPosition, Transform.LocalRotation) = (place, to);
        callback?.Invoke();
    }
}

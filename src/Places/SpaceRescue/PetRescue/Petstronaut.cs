/*
 * Gives a pet its moves, its sounds and its slow turning. Each reaction sets an animator trigger
 * and fires a sound name on the pet's transform. Whether it is adrift is not stored but read from
 * its drag agent, so pegs and fingers decide it. Whoever builds the pet must fill the fields
 * before these methods run.
 */
using System.Collections;
using quillory.prototyping;

namespace Bravonauts.Places.SpaceRescue;

/// <summary>A pet in a space helmet. It turns slowly while nobody has it.</summary>
internal sealed class Petstronaut : Component
{
    /// <summary>
    /// A full turn takes 18 seconds.
    /// </summary>
    private const float DegreesPerSecond = 20;

    [Required] public Animator? animator;
    [Required] public DragAndConnectAgent? connectivityAgent;
    [Required] public MyLookingController? lookingController;
    [Required] public SceneObject? helmetGO;

    /// <summary>So near it feels the hero.</summary>
    [Required] public AreaTrigger? areaTrigger;
    public string audioEventName_Happy = "";
    public string audioEventName_Sad = "";
    public string audioEventName_AttractAttention = "";

    /// <summary>Nobody has got it.</summary>
    public bool IsAdrift => !ConnectivityAgent.AttachedPeg.Exists() && !ConnectivityAgent.IsDragged;

    public DragAndConnectAgent ConnectivityAgent => connectivityAgent!;

    public MyLookingController LookingController => lookingController!;

    public void SetHelmetActive(bool isOn) => helmetGO!.SetActive(isOn);

    public void BeHappy()
    {
        animator!.SetTrigger("HappyInSpace");
        Transform.Fire(audioEventName_Happy);
    }

    public void BeSad()
    {
        animator!.SetTrigger("NegativeReaction");
        Transform.Fire(audioEventName_Sad);
    }

    public void AttractAttention() => Call("Happy");

    /// <summary>To whoever touches or calls it.</summary>
    public void Answer() => Call("HappyInSpace");

    /// <summary>
    /// It ends only when the hop does, so a caller that yields on it, as Reunion does, goes on
    /// after the landing.
    /// </summary>
    public IEnumerator JumpOnPeg(SnapPeg peg, float jumpHeight)
    {
        animator!.SetTrigger("Jump");
        yield return StartRoutine(ConnectivityAgent.HopOnPeg(peg, jumpHeight, gravity: 20));
    }

    protected override void OnUpdate()
    {
        if (IsAdrift)
        {
            // Multiplied on the right, the turn is about the pet's own upright axis, so its tilt
            // stays.
            Transform.LocalRotation *= Rotations.About(Vector3.UnitY, DegreesPerSecond * Time.Delta);
        }
    }

    private void Call(string move)
    {
        animator!.SetTrigger(move);
        Transform.Fire(audioEventName_AttractAttention);
    }
}

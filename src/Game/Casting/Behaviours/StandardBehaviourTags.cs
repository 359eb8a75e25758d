/*
 * Holds one shared tag object for each name and can list them all through reflection. Each field
 * hands its own name to its tag, so the field's name and the tag's text cannot drift apart. A tag
 * joins the list from All by being declared as a public static field here, with no registration
 * elsewhere. MyBehaviourTags builds its tag the same way but is a class of its own, which All does
 * not look at.
 */
using System.Reflection;

namespace Bravonauts.Casting;

/// <summary>The tags that code knows by name.</summary>
public static class StandardBehaviourTags
{
    /// <summary>
    /// The text comes from nameof, so this tag is made with "GoTo". Renaming a field therefore
    /// changes the text of its tag too, and whatever refers to the tag by that text has to change
    /// along with it.
    /// </summary>
    public static readonly IBehaviourTag GoTo = new BehaviourTag(nameof(GoTo));
    public static readonly IBehaviourTag Walk = new BehaviourTag(nameof(Walk));
    public static readonly IBehaviourTag Fall = new BehaviourTag(nameof(Fall));
    public static readonly IBehaviourTag Eat = new BehaviourTag(nameof(Eat));
    public static readonly IBehaviourTag Drag = new BehaviourTag(nameof(Drag));
    public static readonly IBehaviourTag Air = new BehaviourTag(nameof(Air));
    public static readonly IBehaviourTag ShotAt = new BehaviourTag(nameof(ShotAt));
    public static readonly IBehaviourTag Idle = new BehaviourTag(nameof(Idle));
    public static readonly IBehaviourTag Peg = new BehaviourTag(nameof(Peg));
    public static readonly IBehaviourTag Spin = new BehaviourTag(nameof(Spin));
    public static readonly IBehaviourTag Sit = new BehaviourTag(nameof(Sit));
    public static readonly IBehaviourTag Sleep = new BehaviourTag(nameof(Sleep));
    public static readonly IBehaviourTag LookAt = new BehaviourTag(nameof(LookAt));
    public static readonly IBehaviourTag LookAround = new BehaviourTag(nameof(LookAround));
    public static readonly IBehaviourTag TurnTo = new BehaviourTag(nameof(TurnTo));
    /// <summary>
    /// The spelling of the field is the spelling of the tag: this one reads "Salut", just as
    /// HooverUp further down reads "HooverUp". Correcting a field's name is a change of data, not
    /// only of code.
    /// </summary>
    public static readonly IBehaviourTag Salut = new BehaviourTag(nameof(Salut));
    public static readonly IBehaviourTag Tapped = new BehaviourTag(nameof(Tapped));
    public static readonly IBehaviourTag BackToBase = new BehaviourTag(nameof(BackToBase));
    public static readonly IBehaviourTag HoldWithWeb = new BehaviourTag(nameof(HoldWithWeb));
    public static readonly IBehaviourTag ThrowAway = new BehaviourTag(nameof(ThrowAway));
    public static readonly IBehaviourTag ServeProp = new BehaviourTag(nameof(ServeProp));
    public static readonly IBehaviourTag ShootAndPull = new BehaviourTag(nameof(ShootAndPull));
    public static readonly IBehaviourTag ThrowBomb = new BehaviourTag(nameof(ThrowBomb));
    public static readonly IBehaviourTag Laugh = new BehaviourTag(nameof(Laugh));
    public static readonly IBehaviourTag Unpeg = new BehaviourTag(nameof(Unpeg));
    public static readonly IBehaviourTag StandAround = new BehaviourTag(nameof(StandAround));
    public static readonly IBehaviourTag LoseBalance = new BehaviourTag(nameof(LoseBalance));
    public static readonly IBehaviourTag SuperPower = new BehaviourTag(nameof(SuperPower));
    public static readonly IBehaviourTag Invisibility = new BehaviourTag(nameof(Invisibility));
    public static readonly IBehaviourTag Transparency = new BehaviourTag(nameof(Transparency));
    public static readonly IBehaviourTag FwishWeb = new BehaviourTag(nameof(FwishWeb));
    public static readonly IBehaviourTag ThrowProp = new BehaviourTag(nameof(ThrowProp));
    public static readonly IBehaviourTag ShowMuscles = new BehaviourTag(nameof(ShowMuscles));
    public static readonly IBehaviourTag Glide = new BehaviourTag(nameof(Glide));
    public static readonly IBehaviourTag SuperJump = new BehaviourTag(nameof(SuperJump));
    public static readonly IBehaviourTag SmashFall = new BehaviourTag(nameof(SmashFall));
    public static readonly IBehaviourTag HooverUp = new BehaviourTag(nameof(HooverUp));
    public static readonly IBehaviourTag Eaten = new BehaviourTag(nameof(Eaten));
    public static readonly IBehaviourTag FlickDestroy = new BehaviourTag(nameof(FlickDestroy));
    public static readonly IBehaviourTag Deactivate = new BehaviourTag(nameof(Deactivate));
    public static readonly IBehaviourTag WebJump = new BehaviourTag(nameof(WebJump));
    public static readonly IBehaviourTag Shoot = new BehaviourTag(nameof(Shoot));
    public static readonly IBehaviourTag Drink = new BehaviourTag(nameof(Drink));

    /// <summary>
    /// Reads the static fields, hence the null instance, and casts each value to a tag. Every
    /// public static field of this class therefore has to hold an IBehaviourTag, since one of
    /// another type would make the cast throw while the result is being enumerated. The values are
    /// the same objects that code reaches through the fields, not new tags.
    /// </summary>
    public static IEnumerable<IBehaviourTag> All() =>
        OwnTypes.FieldsOf(typeof(StandardBehaviourTags), BindingFlags.Public | BindingFlags.Static)
            .Select(static field => (IBehaviourTag)field.GetValue(null)!);
}

/// <summary>
/// Tags declared here are missing from StandardBehaviourTags.All, which inspects only its own
/// class.
/// </summary>
public static class MyBehaviourTags
{
    public static readonly IBehaviourTag NonStandarStuff = new BehaviourTag(nameof(NonStandarStuff));
}

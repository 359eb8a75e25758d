/*
 * Supplies the ids by which code asks a character for a sound. Each public field is filled once,
 * when the class is initialized, by a call to Named, which turns the field's own name into the
 * name of the id. The spelling of a field is therefore data: renaming one also changes the Name
 * its SoundId carries. The groups are a reading aid only, since nothing here ties an id to heroes
 * or villains.
 */
using System.Runtime.CompilerServices;
using Bravonauts.Sounds;

namespace Bravonauts;

/// <summary>What characters can be asked to sound like. Each answers in its own voice.</summary>
public static class SoundIds
{
    // Everyone.
    public static readonly SoundId Step = Named();
    public static readonly SoundId Turn = Named();
    public static readonly SoundId Jump = Named();
    public static readonly SoundId Land = Named();
    public static readonly SoundId Thump = Named();
    public static readonly SoundId Oof = Named();
    public static readonly SoundId Lifted = Named();
    public static readonly SoundId Dangling = Named();
    public static readonly SoundId Falling = Named();
    public static readonly SoundId Yay = Named();
    public static readonly SoundId Happy = Named();
    public static readonly SoundId Laugh = Named();
    public static readonly SoundId Hey = Named();
    public static readonly SoundId Hmm = Named();
    public static readonly SoundId Sad = Named();
    public static readonly SoundId Surprised = Named();
    public static readonly SoundId Woah = Named();
    public static readonly SoundId Yelp = Named();
    public static readonly SoundId UhOh = Named();
    public static readonly SoundId Effort = Named();
    public static readonly SoundId Yawn = Named();
    public static readonly SoundId Snore = Named();
    public static readonly SoundId Bite = Named();
    public static readonly SoundId Sip = Named();
    public static readonly SoundId Yum = Named();

    // Heroes.
    public static readonly SoundId Shout = Named();
    public static readonly SoundId Celebrate = Named();
    public static readonly SoundId Call = Named();
    public static readonly SoundId Whee = Named();
    public static readonly SoundId LongWayDown = Named();
    public static readonly SoundId Angry = Named();
    public static readonly SoundId LineShot = Named();
    public static readonly SoundId LinePull = Named();

    // Villains.
    public static readonly SoundId Giggle = Named();
    public static readonly SoundId Taunt = Named();
    public static readonly SoundId Threaten = Named();
    public static readonly SoundId Stunned = Named();
    public static readonly SoundId BattleCry = Named();
    public static readonly SoundId Defeat = Named();
    public static readonly SoundId Zap = Named();

    /// <summary>
    /// The compiler fills in the name of the member that makes the call, so a field initialized
    /// with Named() needs no argument: UhOh gets the Name "UhOh". Case is kept, unlike in Moments,
    /// where names are lowered. Passing a name by hand would break the match between field and id.
    /// </summary>
    private static SoundId Named([CallerMemberName] string name = "") => new() { Name = name };
}

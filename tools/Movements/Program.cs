using System.Globalization;
using Engine;
using Movements;

// movements [--every 0.1] [--frames 12] [--out strip.png] [--turn 35] [--who Kippo] [--reach 1] MOVE …
// Draws each move as a strip of frames. A move sets parameters of the shared animator, at 0 s or later:
//   Wave   walkSpeed=2   isFalling,isFalling=0@0.6,Land@0.6
// "rise=0.5@0.1" lifts the figure in an arc of that height and 0.55 s, as game code does in a jump.
string Option(string name, string usual) => Array.IndexOf(args, name) is >= 0 and var at && at + 1 < args.Length ? args[at + 1] : usual;
float Number(string name, float usual) => float.Parse(Option(name, usual.ToString(CultureInfo.InvariantCulture)), CultureInfo.InvariantCulture);

string[] moves = args.Where((word, at) => !word.StartsWith("--", StringComparison.Ordinal)
    && (at == 0 || !args[at - 1].StartsWith("--", StringComparison.Ordinal))).ToArray();
if (moves.Length == 0)
{
    Console.Error.WriteLine("movements [--every 0.1] [--frames 12] [--out strip.png] [--turn 35] [--who Kippo] [--reach 1] MOVE …, for instance: movements Wave walkSpeed=2");
    return 2;
}

using IDisposable listening = Log.Listen(message => Console.Error.WriteLine(message.Text));
var strip = new FilmStrip(Number("--every", 0.1f), (int)Number("--frames", 12), Number("--turn", 35), Option("--who", ""), Number("--reach", 1));
strip.Draw(moves).SavePng(Option("--out", "strip.png"));
return 0;

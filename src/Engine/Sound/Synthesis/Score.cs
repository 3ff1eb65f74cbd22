namespace Banners.Engine;

/// <summary>One instrument's line in a score, note by note.</summary>
public sealed record ScorePart(Instrument Instrument, List<(float Start, Tone Tone)> Notes)
{
    /// <summary>From -1 on the left to 1 on the right.</summary>
    public float Pan { get; set; }
}

/// <summary>
/// A sound or a piece of music in numbers, as Chinese music is written: 1 to 7 are the steps of the scale, 0 is a rest,
/// and - holds the note before it.
/// <code>
/// = Music/Example                 the clip's path
/// tempo 72, key D3, room 0.4      beats a minute, what 1 is, how much it echoes; 'loop' lets the end ring into the start,
///                                 'level 0.3' sets how loud it is to the ear: music has 1
/// zither 0.8 left 1/2: 1 3 5 1' - 6~ | 5+1' 5>1' x2
/// ===                             all instruments go on together from here
/// </code>
/// A line names its instrument, how loud it is, which side it stands on (left, right) and how many beats a number takes. After
/// a number, ' and , go an octave up or down, # and b half a step, ! is louder, ? softer and ~ trembles; + joins notes and
/// &gt; runs over the strings. A last word such as x2 plays the line that often. Lines of one instrument follow each other;
/// 'zither.2' is a second player.
/// </summary>
public sealed class Score
{
    static readonly int[] steps_ = [0, 2, 4, 5, 7, 9, 11], pentatonic_ = [0, 2, 4, 7, 9];

    readonly Dictionary<string, (ScorePart Part, float Beat)> players_ = [];
    float tempo_ = 90, key_ = 146.83f, section_;

    Score(string name) => Name = name;

    public string Name { get; }

    /// <summary>Its lines as they stand in the file.</summary>
    public string Text { get; private set; } = "";

    public IEnumerable<ScorePart> Parts => players_.Values.Select(p => p.Part);
    public bool IsLooped { get; private set; }
    public float Reverb { get; private set; } = 0.15f;
    public float Level { get; private set; } = 1;

    /// <summary>Seconds until the last note's end.</summary>
    public float Length { get; private set; }

    /// <summary>All scores of a text. What can't be read is reported with its line, and left out.</summary>
    public static List<Score> Parse(string text, string file)
    {
        var scores = new List<Score>();
        int number = 0;
        foreach (string whole in text.Split('\n'))
        {
            number++;
            string line = whole.Trim();
            if (line.Length == 0 || line.StartsWith('#')) continue;
            try
            {
                if (line.StartsWith("= ", StringComparison.Ordinal)) scores.Add(new(line[2..].Trim()));
                else if (scores.Count == 0) throw new FormatException("a score begins with '= PATH'");
                else
                {
                    scores[^1].Text += line + '\n';
                    scores[^1].Read(line);
                }
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                Log.Error($"{file}:{number}: {e.Message}");
            }
        }
        return scores;
    }

    void Read(string line)
    {
        int colon = line.IndexOf(':');
        if (line == "===") Align();
        else if (colon < 0) foreach (string setting in line.Split(',', StringSplitOptions.TrimEntries)) Set(setting.Split(' ')[0], setting.Split(' ')[^1]);
        else ReadNotes(line[..colon].Split(' ', StringSplitOptions.RemoveEmptyEntries), line[(colon + 1)..].Split(' ', StringSplitOptions.RemoveEmptyEntries));
    }

    void Set(string name, string value)
    {
        switch (name)
        {
            case "tempo": tempo_ = Number(value); break;
            case "room": Reverb = Number(value); break;
            case "level": Level = Number(value); break;
            case "loop": IsLooped = true; break;
            case "key":
                key_ = 440 * MathF.Pow(2, ("C D EF G A B".IndexOf(value[0]) - 9 + (Number(value[^1..]) - 4) * 12 + (value.Contains('#') ? 1 : 0)) / 12f); break;
            default: throw new FormatException($"there is no setting '{name}'");
        }
    }

    void Align()
    {
        section_ = players_.Values.Select(p => p.Beat).DefaultIfEmpty().Max();
        foreach (string name in players_.Keys.ToList()) players_[name] = (players_[name].Part, section_);
    }

    void ReadNotes(string[] head, string[] notes)
    {
        var instrument = Instrument.Named(head[0].Split('.')[0]) ?? throw new FormatException($"there is no instrument '{head[0]}'");
        var (part, beat) = players_.TryGetValue(head[0], out var known) ? known : (new ScorePart(instrument, []), section_);
        if (head.Contains("left")) part.Pan = -0.5f;
        if (head.Contains("right")) part.Pan = 0.5f;
        string[] numbers = [.. head[1..].Where(w => w is not ("left" or "right"))];
        float volume = numbers.Length > 0 ? Number(numbers[0]) : 0.7f, unit = numbers.Length > 1 ? Fraction(numbers[1]) : 1;
        int times = notes.Length > 0 && notes[^1][0] == 'x' ? (int)Number(notes[^1][1..]) : 1;
        if (notes.Length > 0 && notes[^1][0] == 'x') notes = notes[..^1];
        for (int i = 0; i < times; i++)
            foreach (string note in notes)
                if (note != "|") beat = Add(part, note, beat, unit, volume);
        players_[head[0]] = (part, beat);
        Length = Math.Max(Length, beat * 60 / tempo_);
    }

    float Add(ScorePart part, string note, float beat, float unit, float volume)
    {
        float start = beat * 60 / tempo_, seconds = unit * 60 / tempo_;
        if (note == "-") Hold(part.Notes, start, seconds);
        else if (note != "0" && note.Split('>') is [var from, var to]) Run(part, Semitones(from), Semitones(to), start, seconds, volume);
        else if (note != "0")
            foreach (string tone in note.Split('+'))
            {
                float loud = volume * (tone.Contains('!') ? 1.35f : tone.Contains('?') ? 0.6f : 1);
                part.Notes.Add((start, new(Pitch(Semitones(tone)), seconds, loud, tone.Contains('~'))));
            }
        return beat + unit;
    }

    /// <summary>Extends the last note or chord.</summary>
    static void Hold(List<(float Start, Tone Tone)> notes, float until, float seconds)
    {
        for (int i = notes.Count - 1; i >= 0 && notes[i].Start == notes[^1].Start; i--)
            notes[i] = (notes[i].Start, notes[i].Tone with { Seconds = until + seconds - notes[i].Start });
    }

    /// <summary>A glissando over the pentatonic scale, speeding up.</summary>
    void Run(ScorePart part, int from, int to, float start, float seconds, float volume)
    {
        var steps = Enumerable.Range(Math.Min(from, to), Math.Abs(to - from) + 1).Where(s => pentatonic_.Contains((s % 12 + 12) % 12)).ToList();
        if (to < from) steps.Reverse();
        for (int i = 0; i < steps.Count; i++)
        {
            float along = (float)i / steps.Count;
            part.Notes.Add((start + seconds * MathF.Pow(along, 0.8f), new(Pitch(steps[i]), seconds / 2, volume * (0.45f + 0.4f * along), false)));
        }
    }

    float Pitch(int semitones) => key_ * MathF.Pow(2, semitones / 12f);

    static int Semitones(string note)
    {
        if (note.Length == 0 || note[0] is < '1' or > '7') throw new FormatException($"'{note}' is not a note");
        int semitones = steps_[note[0] - '1'];
        foreach (char c in note.AsSpan(1))
            semitones += c switch
            {
                '\'' => 12, ',' => -12, '#' => 1, 'b' => -1, '!' or '?' or '~' => 0,
                _ => throw new FormatException($"'{note}' is not a note"),
            };
        return semitones;
    }

    static float Fraction(string text) => text.Split('/') is [var above, var below] ? Number(above) / Number(below) : Number(text);

    static float Number(string text) => float.TryParse(text, System.Globalization.CultureInfo.InvariantCulture, out float number)
        ? number
        : throw new FormatException($"'{text}' is not a number");
}

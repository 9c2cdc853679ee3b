namespace Bake.Sound;

/// <summary>One layer of a sound: partials and noise, then the throat and the filters, then the envelope.</summary>
sealed class Layer(RecipeLine line, int rate)
{
    /// <summary>Samples between two looks at everything that glides.</summary>
    const int ControlStep = 16;
    const double MiddleC = 261.6;

    readonly double[][] partials = [.. line.Partials().SelectMany(
        partial => Detune(partial, Math.Pow(2, line.Number("detune", 0) / 2400)))];
    readonly double[] noise = line.Numbers("noise", 0, 0);
    readonly double[] vibrato = line.Numbers("vibrato", 5, 0, 0.2), tremolo = line.Numbers("tremolo", 5, 0);
    readonly Glide? shape = line.Glide(line.Text("shape"), isLinear: true);
    readonly double tone = line.Number("tone", 1);
    readonly double[] pan = line.Numbers("pan", 0, 0);
    readonly double gain = Math.Pow(10, (line.Number("trim", 0) + line.Number("gain", 0)) / 20), decay = line.Time("decay", 0);
    readonly double attack = line.Time("attack", 0.003) * rate;
    readonly double release = line.Time("release", 0.02) * rate;

    public double EndOf(Note note) => note.Start + note.Length + (release / rate);

    /// <summary>The notes, in steps or scattered at random; "/" parts what the takes play, "+" the notes of a chord.</summary>
    /// <param name="part">When the part that the layer belongs to begins.</param>
    public List<Note> ReadNotes(double part, int take, double[] looseness, Dice dice)
    {
        double start = part + line.Time("at", 0), step = line.Time("step", 0);
        double[] vary = line.Numbers("vary", looseness), scatter = line.Numbers("scatter", 0, 1);
        int count = scatter[0] > 0 && line.Notes.Count > 0 ? (int)scatter[0] : line.Notes.Count * (int)line.Number("times", 1);
        List<Note> notes = [];
        for (int i = 0; i < count; i++)
        {
            int index = scatter[0] > 0 ? (int)(dice.Next() * line.Notes.Count) : i % line.Notes.Count;
            string text = line.Notes[index];
            if (text is "." or "-") continue;
            int held = 1 + line.Notes.Skip(index + 1).TakeWhile(next => next == "-").Count();
            double time = scatter[0] > 0 ? (i + dice.Next()) * scatter[1] / scatter[0] : i * step;
            time = Math.Max(0, start + time + (dice.Signed() * vary[2] / 1000));
            double tuning = Math.Pow(2, dice.Signed() * vary[0] / 1200);
            double loudness = Math.Pow(10, ((dice.Signed() * vary[1]) + (text[^1] == '!' ? 3 : text[^1] == '?' ? -5 : 0)) / 20);
            double length = line.Time("length", decay > 0 ? decay : held * step);
            string[] takes = text.TrimEnd('!', '?').Split('/');
            notes.AddRange(takes[take % takes.Length].Split('+').Select(
                pitch => new Note(line.Glide(pitch)!, tuning, time, length, loudness)));
        }

        return notes.Count > 0 && notes[0].Length > 0 ? notes
            : throw line.Error("there is no note, or it has neither length, decay nor step");
    }

    /// <summary>Adds a note to the mix; what reaches past the end goes on at the start, as a loop needs it.</summary>
    public void Play(Note note, float[][] mix, Dice dice)
    {
        double[] levels = [.. partials.Select(partial => partial[1] * tone)];
        double[] fades = [.. partials.Select(partial => Math.Pow(FadeOver(decay * partial[2]), ControlStep))];
        double side = Math.Clamp(pan[0] + (pan[1] * Math.Log2(note.Pitch.At(0) / MiddleC)), -1, 1);
        double[] pans = mix.Length == 1 ? [1] : [Sine((3 - side) / 8), Sine((1 + side) / 8)];
        Tract tract = new(line, rate);
        double held = note.Length * rate, phase = 0, level = 0;
        double hiss = noise[0], hissFade = FadeOver(noise[1]);
        int place = (int)(note.Start * rate) % mix[0].Length;
        Span<float> tones = stackalloc float[ControlStep];
        for (int start = 0; start < held + release; start += ControlStep)
        {
            double position = start / held, seconds = start / (double)rate;
            double bend = vibrato[1] * Sine(seconds * vibrato[0]) * Math.Clamp(4 * (seconds - vibrato[2]), 0, 1);
            double pitch = note.Pitch.At(position) * note.Tuning * Math.Pow(2, bend / 1200), turn = pitch / rate;
            double swell = 1 - (tremolo[1] * (0.5 - (0.5 * Sine((seconds * tremolo[0]) + 0.25))));
            double target = note.Gain * gain * (shape?.At(position) ?? 1) * swell;
            level = start == 0 ? target : level;
            double levelStep = (target - level) / ControlStep;
            tract.MoveTo(position, pitch);

            tones.Clear();
            for (int k = 0; k < levels.Length; k++)
            {
                if (levels[k] <= 1e-5 || turn * partials[k][0] > 0.45) continue;
                AddSine(tones, (phase + turn) * partials[k][0], turn * partials[k][0], levels[k], levels[k] * fades[k]);
                levels[k] *= fades[k];
            }

            phase += ControlStep * turn;
            int end = (int)Math.Min(ControlStep, Math.Ceiling(held + release - start));
            for (int i = 0; i < end; i++)
            {
                double value = tones[i];
                if (hiss > 1e-6)
                {
                    value += hiss * dice.Signed();
                    hiss *= hissFade;
                }

                int time = start + i;
                level += levelStep;
                value = tract.Feed(value);
                value *= level * (time < attack ? Sine(time / attack / 4) : 1);
                value *= time > held ? Sine(0.25 + ((time - held) / release / 4)) : 1;
                for (int channel = 0; channel < pans.Length; channel++)
                {
                    mix[channel][place] += (float)(value * pans[channel]);
                }

                place = place + 1 < mix[0].Length ? place + 1 : 0;
            }
        }
    }

    /// <summary>Adds a sine that begins at the phase, counted in turns, and goes from one level to the other.</summary>
    static void AddSine(Span<float> sum, double phase, double turn, double from, double to)
    {
        // Half a period of a sine, x in turns from -1/4 to 1/4; the error stays below -105 dB.
        const float C1 = 6.2831853f, C3 = -41.3417022f, C5 = 81.6052493f, C7 = -76.7058598f, C9 = 42.0586939f;
        Vector<float> begin = new((float)(phase - Math.Floor(phase) - 0.25));
        for (int i = 0; i < sum.Length; i += Vector<float>.Count)
        {
            Vector<float> time = Vector.CreateSequence((float)i, 1);
            Vector<float> turns = begin + (time * (float)turn);
            Vector<float> x = new Vector<float>(0.25f) - Vector.Abs(turns - Vector.Round(turns)), square = x * x;
            Vector<float> sine = x * (new Vector<float>(C1) + (square * (new Vector<float>(C3) + (square * (new Vector<float>(C5)
                + (square * (new Vector<float>(C7) + (square * C9))))))));
            Vector<float> level = new Vector<float>((float)from) + (time * (float)((to - from) / sum.Length));
            (new Vector<float>(sum[i..]) + (sine * level)).CopyTo(sum[i..]);
        }
    }

    /// <summary>The sine of a phase counted in turns.</summary>
    static double Sine(double turns) => Math.Sin(Math.Tau * turns);

    /// <summary>The factor a sample that lets a level fall by 60 dB in the given time; no time, no fall.</summary>
    double FadeOver(double seconds) => seconds > 0 ? Math.Pow(10, -3 / (seconds * rate)) : 1;

    /// <summary>A partial with a softer twin a little apart: the pair shimmers and does not tremble.</summary>
    static IEnumerable<double[]> Detune(double[] partial, double apart)
    {
        if (apart == 1) return [partial];
        return [[partial[0] * apart, 0.8 * partial[1], partial[2]], [partial[0] / apart, 0.2 * partial[1], partial[2]]];
    }
}

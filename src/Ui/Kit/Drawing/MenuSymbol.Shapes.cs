/*
 * Turns short texts into the lines of each symbol, once, when the class is initialized. Read
 * splits a text into parts and gives each to Points, or to Arc if it starts with "o"; both return
 * a chain of points on the grid. Build looks the chains up by shape and joins neighbouring points,
 * so an arc needs no drawing code of its own. The table of captions serves Caption, which finds a
 * dialog's shape.
 */
using System.Globalization;

namespace VQ.UiKit;

public sealed partial class MenuSymbol
{
    /// <summary>
    /// A full circle gets pieces of 15 degrees; a shorter arc gets as many, but smaller ones.
    /// </summary>
    private const int ArcSteps = 24;

    /// <summary>What a symbol shows.</summary>
    public enum Shape
    {
        /// <summary>
        /// None has no drawing, so Build leaves the mesh empty for it.
        /// </summary>
        None, Compass, Map, Book, Group, Person, Mail, Banner, Paw, Exchange, Shop, Sword, Bot, Settings,
        Pulse, Logout, Power, Play, Calendar, Chest, Lock, Gem, Search, Heart, Trophy, Aim,
    }

    // On a grid of 24 x 24 with y downwards: lines through points, and "o", an arc: middle, radii, first angle and sweep.
    private static readonly Dictionary<Shape, Vector2[][]> drawings = new Dictionary<Shape, string>
    {
        [Shape.Aim] = "o 12,12 4,4 0,360; 12,2 12,5; 12,19 12,22; 2,12 5,12; 19,12 22,12",
        [Shape.Compass] = "o 12,12 9.5,9.5 0,360; 16,6 14,14 8,18 10,10 16,6",
        [Shape.Map] = "2,6 8,3 16,6 22,3 22,18 16,21 8,18 2,21 2,6; 8,3 8,18; 16,6 16,21",
        [Shape.Book] = "2,4 7,4 12,7 17,4 22,4 22,18 17,18 12,21 7,18 2,18 2,4; 12,7 12,21",
        [Shape.Group] = "o 9,8 3,3 0,360; o 17,9 2.5,2.5 0,360; 2,20 3,16 6,13 12,13 15,16 16,20; 16,14 20,15 22,20",
        [Shape.Person] = "o 12,7 4,4 0,360; 3,21 4,17 8,14 16,14 20,17 21,21",
        [Shape.Mail] = "2,5 22,5 22,19 2,19 2,5 12,13 22,5",
        [Shape.Banner] = "5,22 5,3 20,3 16,8 20,13 5,13",
        [Shape.Paw] = "o 4,10 1.5,1.5 0,360; o 9,6 2,2 0,360; o 15,6 2,2 0,360; o 20,10 1.5,1.5 0,360; 5,18 8,14 10,12 14,12 16,14 19,18 18,20 14,20 12,19 9,20 6,20 5,18",
        [Shape.Exchange] = "2,8 21,8 16,3; 22,16 3,16 8,21",
        [Shape.Shop] = "2,11 5,4 19,4 22,11 2,11; 4,12 4,21 20,21 20,12; 9,21 9,15 15,15 15,21",
        [Shape.Sword] = "5,20 9,16 7,14 18,3 21,3 21,6 10,17; 5,12 13,20",
        [Shape.Bot] = "3,8 21,8 21,20 3,20 3,8; 12,8 12,4; o 12,3 1,1 0,360; o 8,13 1,1 0,360; o 16,13 1,1 0,360; 9,17 15,17",
        [Shape.Settings] = "o 12,12 7,7 0,360; o 12,12 2.5,2.5 0,360; 19,12 22,12; 16.95,16.95 19.07,19.07; 12,19 12,22; 7.05,16.95 4.93,19.07; 5,12 2,12; 7.05,7.05 4.93,4.93; 12,5 12,2; 16.95,7.05 19.07,4.93",
        [Shape.Pulse] = "1,13 6,13 9,5 13,20 16,10 18,13 23,13",
        [Shape.Logout] = "10,3 3,3 3,21 10,21; 15,6 21,12 15,18; 8,12 21,12",
        [Shape.Power] = "o 12,13 8,8 -58,296; 12,2 12,12",
        [Shape.Play] = "6,3 21,12 6,21 6,3",
        [Shape.Calendar] = "3,5 21,5 21,21 3,21 3,5; 3,10 21,10; 7,2 7,7; 17,2 17,7; 7,15 10,18 16,12",
        [Shape.Chest] = "2,11 5,5 19,5 22,11 22,20 2,20 2,11 22,11; 10,11 10,15 14,15 14,11",
        [Shape.Lock] = "o 12,10 5,5 180,180; 4,10 20,10 20,21 4,21 4,10; 12,14 12,18",
        [Shape.Gem] = "2,9 6,4 18,4 22,9 12,21 2,9 22,9; 8,9 12,20 16,9",
        [Shape.Search] = "o 10,10 7,7 0,360; 15,15 22,22",
        [Shape.Heart] = "12,20 3,12 2,8 4,5 8,4 12,7 16,4 20,5 22,8 21,12 12,20",
        [Shape.Trophy] = "7,3 17,3 17,10 15,14 12,16 9,14 7,10 7,3; 7,5 2,5 3,10 8,12; 17,5 22,5 21,10 16,12; 12,16 12,20; 7,21 17,21",
    }.ToDictionary(static d => d.Key, static d => Read(d.Value));

    /// <summary>
    /// Text ids by shape. Caption returns the first shape whose list holds the id, so an id belongs
    /// in one list only; an id in no list gives None.
    /// </summary>
    private static readonly Dictionary<Shape, int[]> captions = new()
    {
        [Shape.Book] = [167, 217, 490, 491, 493, 618, 665, 666, 1100],
        [Shape.Group] = [387, 480, 487, 506, 510, 684, 893, 903, 907, 1086],
        [Shape.Person] = [277, 350, 545, 1110, 1359],
        [Shape.Mail] = [343, 520, 994],
        [Shape.Banner] = [391, 422, 509, 525, 575, 686, 885],
        [Shape.Paw] = [749],
        [Shape.Exchange] = [169, 489],
        [Shape.Shop] = [165, 190, 300, 734],
        [Shape.Sword] = [556, 567, 1482],
        [Shape.Settings] = [429, 700],
        [Shape.Power] = [172],
        [Shape.Calendar] = [679, 715, 728, 1456],
        [Shape.Chest] = [166, 226, 552, 553, 1141, 1225],
        [Shape.Lock] = [697, 1249, 1254, 1334, 1477],
        [Shape.Gem] = [285, 707, 1004, 1200, 1204],
        [Shape.Search] = [202, 203, 555, 648, 1021],
        [Shape.Heart] = [1120],
        [Shape.Trophy] = [499, 503, 670, 1224],
    };

    /// <summary>
    /// The text after "o " is read as three points. A semicolon at the end of a drawing would leave
    /// an empty part, on which part[0] throws, and the whole class would fail to initialize.
    /// </summary>
    private static Vector2[][] Read(string shape) =>
        [.. shape.Split(';', StringSplitOptions.TrimEntries).Select(part => part[0] == 'o' ? Arc(Points(part[2..])) : Points(part))];

    /// <summary>
    /// Exactly one space separates two points, as an empty piece has no comma to cut at. The
    /// invariant culture keeps "9.5" readable where the system writes decimals with a comma.
    /// </summary>
    private static Vector2[] Points(string text) => [.. text.Split(' ').Select(static point =>
    {
        var comma = point.IndexOf(',');
        return new Vector2(float.Parse(point.AsSpan(0, comma), CultureInfo.InvariantCulture),
            float.Parse(point.AsSpan(comma + 1), CultureInfo.InvariantCulture));
    })];

    private static Vector2[] Arc(Vector2[] arc) => [.. Enumerable.Range(0, ArcSteps + 1).Select(i =>
    {
        // The third point holds the first angle and the sweep in degrees. As y points down, angles
        // grow clockwise: the lock's "180,180" goes from (7,10) over the top at (12,5) to (17,10).
        // Both ends are included, so a sweep of 360 closes the circle.
        var (sin, cos) = MathF.SinCos((arc[2].X + arc[2].Y * i / ArcSteps) * MathF.PI / 180);
        return arc[0] + arc[1] * new Vector2(cos, sin);
    })];
}

// What the lamps add to a place that faces this way. Worked out for each pixel, or for each corner where the processor draws.
vec3 lamplight(vec3 at, vec3 n)
{
    vec3 sum = vec3(0);
    for (int i = 0; i < 8; i++)
    {
        vec3 to = lampPlaces[i].xyz - at;
        float far = length(to), near = clamp(1 - far / lampPlaces[i].w, 0, 1);
        sum += lampColors[i].rgb * (near * near * smoothstep(-.25, .35, dot(n, to / far)));
    }
    return sum;
}
